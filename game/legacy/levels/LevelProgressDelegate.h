#pragma once

#include "engine/canvas/Layout.h"
#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/api/rewards/ProgressData.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class ListCellView;
class ListScroller;
}  // namespace engine
namespace ui::zorvik {
class ZorvikSnap;
}

namespace legacy {

class DotSpacerCellView;
class LevelProgressCellView;
class MaxLevelProgressCellView;
class ScrollLink;

// Levels in the colours of a service, or of "GLINTRA" for the player's own.
struct LevelProgressData {
  // In their order, from the first one on.
  std::vector<api::ProgressData> Levels;
  std::string Category;
  // Whether the end of the track follows, because the player has done and claimed everything.
  bool HasLevelCap = false;
};

// The track itself: a level in each even cell, and the way to the next one in each odd one. It comes to rest on a
// level, with its neighbours at the edges.
class LevelProgressDelegate final : public UiComponent, public ISizeListener {
 public:
  // Gets a level whose rewards the player wants to have.
  std::function<void(int level)> ClaimReward;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnSizeChanged() override;
  void OnLateUpdate() override;

  // Goes to the level that matters now. After a claim, the player first sees the level from which they go on there.
  void SetData(LevelProgressData data);
  void RewardClaimed(int level) { _claimedIndex = IndexOf(level); }

  // 1 on the levels, and falls to 0 on the way to the end of the track.
  const Ref<Property<float>>& MaxLevelTransition() const { return _maxLevelTransition; }

 private:
  int CellCount() const;
  bool IsMaxLevel(int index) const { return index == 2 * int(_data.Levels.size()); }
  int IndexOf(int level) const;
  float SizeOf(int index) const;
  Ref<ListCellView> TemplateOf(int index) const;
  void Fill(const Ref<ListCellView>& cell);
  void FitPadding();

  // From -1 to 1, as `ILevelCellView` gets it.
  float NormalizedPositionOf(int index) const;
  void UpdateMaxLevelTransition();
  int RelevantIndex() const;
  void JumpToRelevant();
  void OnCellClicked(int index);

  Ref<ListScroller> _scroller;
  Ref<ui::zorvik::ZorvikSnap> _snap;
  Ref<ScrollLink> _scrollLink;
  Ref<LevelProgressCellView> _levelCell;
  Ref<DotSpacerCellView> _spacerCell;
  Ref<MaxLevelProgressCellView> _maxLevelCell;
  float _cellSize = 60;

  LevelProgressData _data;
  // The cell from which the player goes on; -1 for none.
  int _claimedIndex = -1;
  Ref<SerialDisposable> _goingOn = AddTo(this, New<SerialDisposable>());
  // At which the cells were last told where they are; nothing when they have to be told in any case.
  std::optional<float> _shownPosition;
  Ref<Property<float>> _maxLevelTransition = AddTo(this, New<Property<float>>(1.0f));
};

}  // namespace legacy
