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
  // The same in the light of the world: for pictures, and for solid things, which hide what is behind.
  Ref<Material> Card;
  Ref<Material> Solid;
  // A texture in place of what was there.
  Ref<Material> Copy;
  // For particles without a picture.
  Ref<Texture> Dot;
};

// A white disc. `opacityAt` is asked for distances from its middle; the edge is at 1.
Ref<Texture> MakeDisc(float (*opacityAt)(float));

}  // namespace engine
