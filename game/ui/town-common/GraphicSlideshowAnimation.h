#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Graphic;
class Tween;
}  // namespace engine

namespace ui::town {

// Shows pictures that lie on one another in turn, each fading into the next.
class GraphicSlideshowAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { Stop(); }

  // Begins with the first picture, and ends with it.
  void Play();
  // Leaves the pictures as they are.
  void Stop();
  void ResetAnimation();

 private:
  std::vector<Ref<Graphic>> _graphics;
  // Of one change, and of the rest between two.
  float _duration = 0;
  quor::TweenEase _ease;
  bool _loop = false;
  bool _playOnEnable = false;
  Ref<Tween> _sequence;
};

}  // namespace ui::town
