#pragma once

#include "engine/models/ModelData.h"

namespace engine {

// Adds a box with sharp edges between two corners. Its corners are like `look` in all but place and normal.
inline void AddTestBox(ModelMesh& mesh, Vec3 low, Vec3 high, ModelVertex look = {}) {
  for (int side = 0; side < 6; ++side) {
    int axis = side / 2;
    auto first = uint32_t(mesh.Vertices.size());
    for (int corner : {0, 1, 3, 2}) {
      Vec3 at(0), normal(0);
      at[axis] = float(side % 2);
      at[(axis + 1) % 3] = float(corner % 2);
      at[(axis + 2) % 3] = float(corner / 2);
      normal[axis] = side % 2 ? 1 : -1;
      look.Position = glm::mix(low, high, at);
      look.SetNormal(normal);
      mesh.Vertices.push_back(look);
    }
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first + 2, first + 3, first);
  }
}

}  // namespace engine
