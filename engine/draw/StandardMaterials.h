#pragma once

#include "engine/draw/Material.h"

namespace engine {

// The materials of what has none of its own.
class StandardMaterials final : public Module {
 public:
  StandardMaterials();

  // A texture times the colours of the vertices.
  Ref<Material> Image;
  // A rounded rectangle that is crisp at any size; see `RoundedRect`.
  Ref<Material> Shape;
  // The soft shadow under a thing, drawn before the things themselves.
  Ref<Material> Shadow;
  // The colours of the vertices alone, hiding what is behind.
  Ref<Material> Ground;
  // `Shape` on the ground, drawn before the shadows.
  Ref<Material> GroundPaint;
  // A texture in place of what was there.
  Ref<Material> Copy;
};

}  // namespace engine
