#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Tween;
}

namespace ui::town {

// Slides something in and out: a button of the HUD, a panel.
class SimpleShowHideAnimation final : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // These begin where it is, and call back when it has arrived, unless something else takes it elsewhere before.
  void PlayShow(Callback completed = {}) { Slide(1, _showDuration, _showEase, std::move(completed)); }
  void PlayHide(Callback completed = {}) { Slide(0, _hideDuration, _hideEase, std::move(completed)); }
  void CompleteAnimation(bool withCallbacks);
  void ResetToHide();
  // Puts it between its hidden place, at 0, and the shown one, at 1.
  void ApplyTime(float time);

 private:
  void Slide(int key, float duration, const quor::TweenEase& ease, Callback completed);

  Ref<RectTransform> _animatedRect;
  // The hidden place, then the shown one.
  Ref<Vector2Keys> _positionKeys;
  quor::TweenEase _showEase;
  float _showDuration = 0;
  quor::TweenEase _hideEase;
  float _hideDuration = 0;
  // Whether it goes on while the game is paused.
  bool _ignoreTimeScale = false;
  Ref<Tween> _tween;
};

}  // namespace ui::town
