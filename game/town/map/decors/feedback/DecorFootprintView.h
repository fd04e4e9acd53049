#pragma once

#include "engine/scene/Component.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Renderer;
class Tween;
}  // namespace engine

namespace town::map {

// A mark on the ground that flashes where a decor doesn't fit. Its pivot is in its middle.
class DecorFootprintView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // In cells.
  void SetSize(IntVec2 size);
  void Play(std::function<void()> onComplete);

 private:
  // The cells that it covers as it is designed.
  IntVec2 _baseSize{1, 1};
  Ref<Renderer> _mesh;
  std::string _opacityProperty;
  float _delay = 0;
  float _duration = 0;
  ui::quor::TweenEase _ease;
  Ref<Tween> _tween;
};

}  // namespace town::map
