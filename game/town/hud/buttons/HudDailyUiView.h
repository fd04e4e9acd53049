#pragma once

#include "game/core/animation/Keys.h"
#include "game/town/hud/buttons/HudButtonUiView.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Tween;
}

namespace town {

// A speech bubble beside the daily button.
class HudDailyUiBubbleView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { ApplyTime(0); }
  void OnDisable() override;

  // Each ends the other, and may be awaited however it ends.
  Ref<Tween> PlayShow() { return Play(0, 1, _showDuration, _showEase); }
  Ref<Tween> PlayHide() { return Play(_time, 0, _hideDuration, _hideEase); }

  Ref<ui::quor::UiButton> Button;

 private:
  Ref<Tween> Play(float from, float to, float duration, const ui::quor::TweenEase& ease);
  void ApplyTime(float time);

  Ref<RectTransform> _animatedRect;
  // Hidden and shown: the place, the angle and the scale.
  Ref<Vector4Keys> _positionKeys;
  ui::quor::TweenEase _showEase, _hideEase;
  float _showDuration = 0, _hideDuration = 0;

  float _time = 0;
  Ref<Tween> _tween;
};

class HudDailyUiView final : public HudButtonUiView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  Ref<HudDailyUiBubbleView> GiftBubble, NewMissionBubble, PromocodeBubble;
};

}  // namespace town
