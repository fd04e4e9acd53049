#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/animation/Keys.h"
#include "game/ui/bubbles/BaseBubbleAnimation.h"

namespace engine {
class RectTransform;
}

namespace legacy {

// An emoji's bubble springs up and swings out, the face in it stretches and nods now and then, and it shrinks away.
// What is cut short by the next show or hide, or by being disabled, never completes.
class EmojiAnimationView final : public ::ui::bubbles::BaseBubbleAnimation {
 public:
  Ref<RectTransform> EmojiRect;
  Ref<RectTransform> BubbleRect;
  // In degrees: before it comes, while it is there, and when it has gone.
  Ref<Vector3Keys> RotationKeys;

  float ScaleDuration = 0.5f;
  Ease ScaleEase = Ease::OutBack;
  float RotationDuration = 8;
  Ease RotationEase = Ease::OutElastic;
  float HideDuration = 0.5f;
  Ease HideEase = Ease::InBack;
  float PulseDuration = 0.4f;
  Ease PulseEase = Ease::InOutQuad;
  Vec3 PulseScale{1.05f, 1.2f, 1};
  Vec3 PulseRotation{0, 0, 4};
  Vec3 ZeroScale{0, 0, 1};

  void Fields(engine::Fields& f) override;
  void OnDisable() override { Stop(); }

  void PlayShow(Callback completed) override;
  void PlayHide(Callback completed) override;

 private:
  void Pulse();
  void Stop();

  Ref<Tween> _main, _pulse;
};

}  // namespace legacy
