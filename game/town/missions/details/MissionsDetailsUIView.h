#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/view/UiComponent.h"
#include "game/town/missions/parts/ImageView.h"
#include "game/town/missions/parts/KeyedMove.h"

namespace ui::quor {
class ScrollSnapView;
}

namespace town::missions {

// Who asks for the mission of the card below.
class OwnerCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  // Without a key there is nobody.
  void SetOwner(const std::string& assetKey, const PictureLoader& load) { _owner->Show(nullptr, assetKey, load); }

 private:
  Ref<ImageView> _owner;
};

// Lets the owners rise from behind their cards, and sink again.
class MissionsDetailsViewAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void ResetToHide();
  void PlayShow() { Play(1, _showDuration, _showEase); }
  void PlayHide() { Play(0, _hideDuration, _hideEase); }

 private:
  void Play(size_t key, float duration, const ui::quor::TweenEase& ease);

  Ref<RectTransform> _ownersTransform;
  std::vector<Vec2> _ownersPositionKeys{{0, 0}, {0, 0}};
  float _showDuration = 0, _hideDuration = 0, _overshoot = 1;
  ui::quor::TweenEase _showEase, _hideEase;
  Ref<Tween> _tween;
};

// The sheet with the cards, the rows of owners, titles and dots that go along with them, and the templates of their
// cells.
class MissionsDetailsUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> MasterScroller, OwnersScroller, HeaderScroller, IndexersScroller;
  Ref<ui::quor::ScrollSnapView> Snap;
  Ref<MissionsDetailsViewAnimation> Animation;
  Ref<ListCellView> CardCellView, SpacerCellView, OwnerCellView, HeaderCellView, IndexerGroupCellView;
};

}  // namespace town::missions
