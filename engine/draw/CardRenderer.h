#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Sprite.h"

namespace engine {

// Shows a sprite that stands on the ground and always faces the viewer, with a soft shadow at its foot: a house, a
// tree, somebody on the way. The object's place is where it stands; turning the object about z tilts the picture.
class CardRenderer final : public Renderer {
 public:
  CardRenderer();

  Ref<engine::Sprite> Sprite;
  engine::Color Color;
  // Looks the other way.
  bool FlipX = false;
  // How high it is above its shadow, for things that hop.
  float Lift = 0;

  void Fields(engine::Fields& f) override;
  Bounds LocalBounds() const override;
  // Where the picture is for a viewer who looks along the last of these axes.
  Mat4 PlaceFor(const glm::mat3& axes) const;

 private:
  void AddTo(RenderQueue& queue) override;
  void AddShadow(RenderQueue& queue, const DrawOrder& order);

  Mat4 _place{1}, _shadowPlace{1};
};

}  // namespace engine
