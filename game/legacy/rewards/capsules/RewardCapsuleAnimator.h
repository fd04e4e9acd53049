#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Tween;
}

namespace legacy {

// Lets a closed capsule sway, each in a time of its own. While it is switched off, the capsule stands still.
class RewardCapsuleAnimator final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override;

  // It shakes, and its halves come apart for a moment. Nothing happens while it still does.
  void Jump();

 private:
  Ref<RectTransform> _lid, _base;
  // In degrees, and in radians per second.
  float _rotateAmp = 4, _rotateFreq = 2.3f;
  // How far the halves come apart, and for how long.
  float _openAmp = 5, _openTime = 0.2f;

  float _timeOffset = 0;
  float _angle = 0;
  Ref<Tween> _shakeTween;
};

}  // namespace legacy
