#pragma once

#include "engine/draw/Material.h"

namespace engine {

// The materials of what has none of its own.
class StandardMaterials final : public Module {
 public:
  StandardMaterials();

  // A texture times the colours of the vertices.
  Ref<Material> Image;
  // A rounded rectangle that is crisp at any size; see `CardCorners`.
  Ref<Material> Shape;
  // The soft shadow under a thing, drawn before the things themselves.
  Ref<Material> Shadow;
  // Colours of the vertices alone, sorted by depth.
  Ref<Material> Ground;
};

}  // namespace engine
