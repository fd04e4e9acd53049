#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"

namespace engine {

// Shows a sprite flat in the plane of its object. Without one it shows nothing.
class SpriteRenderer final : public Renderer {
 public:
  SpriteRenderer();

  Ref<engine::Sprite> Sprite;
  engine::Color Color;
  // Mirrored at its pivot, before the object turns it.
  bool FlipX = false;
  bool FlipY = false;

  void Fields(engine::Fields& f) override;
  Bounds LocalBounds() const override;

 private:
  void AddTo(RenderQueue& queue) override;

  Mat4 _flipped{1};
};

}  // namespace engine
