#pragma once

#include "engine/navigation/NavSettings.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

namespace engine {

class NavMesh;

// Bakes the navigation mesh, and keeps it until it is disabled.
class NavMeshSurface final : public Component {
 public:
  // As they are at the first bake.
  NavSettings Settings;
  // Objects on other layers are left out.
  LayerMask Layers = LayerMask::All();

  NavMeshSurface();
  ~NavMeshSurface() override;

  // From the `MeshFilter`s and `NavLink`s on and below these objects, active or not. Tiles whose ground is what it was
  // are kept; the answer is how many were not.
  int Bake(std::span<const Ref<SceneObject>> objects);

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

 private:
  std::unique_ptr<NavMesh> _mesh;
};

}  // namespace engine
