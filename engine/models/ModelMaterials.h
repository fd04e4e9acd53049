#pragma once

#include "engine/draw/Material.h"

namespace engine {

// What models are drawn with.
class ModelMaterials final : public Module {
 public:
  ModelMaterials();

  // For the meshes of all that have no material of their own.
  Ref<Material> Toy;
  // Shows nothing but the shadows that fall on it.
  Ref<Material> ShadowCatcher;

  Ref<Material> Card, StandIn, GroundLight;
  // How high a thing reaches, and the same blurred; see `SunShadow`.
  Ref<Material> Height, Softening;
  // A disc that fades towards its edge, for the shadows of what turns; and the same for the light of lamps.
  Ref<Texture> Blot, Pool;
};

// Its values are the places of the parts of each copy, as three rows each; the first value's x is their number.
extern const VertexStage JointedVertices;
constexpr int MostJoints = 80;
// For one copy of one part, which is quicker: the values are the same, and only the first place counts.
extern const VertexStage RigidVertices;
// Its values are the two directions of `QuadCorner::Facing` in the world.
extern const VertexStage QuadVertices;

}  // namespace engine
