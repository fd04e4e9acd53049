#pragma once

#include "game/town/camera/ICameraControl.h"

namespace town {

// The camera of a feature's test. It is where it is sent, at once.
struct NotedCamera final : Object, ICameraControl {
  void SetNoControl() override { IsHeld = true; }
  void SetNavigationControl() override {
    IsHeld = false;
    Followed = nullptr;
  }
  void SetFollowControl(FollowControlConfig config) override { Followed = config.Target; }
  void SetDistance(float) override {}
  void SetTweenControl(TweenControlConfig config) override {
    ++Flights;
    if (config.PositionTween) Position = config.PositionTween->Target;
    config.OnComplete();
  }

  bool IsHeld = false;
  int Flights = 0;
  Vec3 Position{0, 0, 0};
  Ref<Transform> Followed;
};

}  // namespace town
