#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class CanvasGroup;
class Image;
class Sequence;
class Tween;
}  // namespace engine

namespace town::map {

// One face of the edit panel: what slides, and what fades.
struct StateAnimationData {
  struct AnchorPosData {
    Ref<RectTransform> AnchoredElement;
    Ref<Vector2Keys> Keys;

    void Fields(engine::Fields& f);
  };

  // Where a face goes, and how.
  struct JoinCtx {
    int KeyIdx = 0;
    float Duration = 0;
    Easing AnchorsEase;
    float Alpha = 0;
    Ease AlphaEase = Ease::Unset;
    float AlphaDuration = 0;
  };

  std::string Name;
  std::vector<AnchorPosData> Anchors;
  std::vector<Ref<CanvasGroup>> CanvasGroups;

  void Fields(engine::Fields& f);
  void Join(Sequence& sequence, const JoinCtx& way) const;
  void ResetToHide() const;
};

// Slides and fades the three faces of the edit panel. Each movement cuts the one before short, which then never calls
// back.
class MapEditUiAnimation final : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void PlayShowPreview(Callback onComplete);
  void PlayShowSelectPlace(bool showPreview, Callback onComplete);
  // With `rewind` the face comes anew, even if it is there.
  void PlayShowConfirm(bool showPreview, bool rewind, Callback onComplete);
  void PlayHideConfirm(Callback onComplete = {});
  void PlayHide(Callback onComplete);
  void ResetToHide();
  void Complete();

 private:
  using JoinCtx = StateAnimationData::JoinCtx;

  Ref<Sequence> Begin(Callback onComplete);
  JoinCtx Showing() const;
  JoinCtx MakingWay(Easing ease = {}) const;
  JoinCtx Hiding() const;
  void FadeBackground(Sequence& sequence, float alpha, float duration) const;

  Ref<Image> _background;
  StateAnimationData _previewAnimationData, _selectPlaceAnimationData, _confirmAnimationData;
  ui::quor::TweenEase _showEase, _hideEase;
  float _showDuration = 0;
  float _hideDuration = 0;
  float _overshoot = 0;
  float _alphaShowDuration = 0.8f;
  Ease _alphaEase = Ease::InOutQuad;
  Ref<Tween> _tween;
};

}  // namespace town::map
