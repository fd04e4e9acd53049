#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Tween;
}

namespace town::onboarding {

// Slides the land behind the snail from its first key to its second, each time that it is shown.
class SnailBackgroundAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { Stop(); }

 private:
  void Stop();

  Ref<Vector2Keys> _keys;
  float _duration = 1;
  ui::quor::TweenEase _ease;
  Ref<Tween> _tween;
};

}  // namespace town::onboarding
