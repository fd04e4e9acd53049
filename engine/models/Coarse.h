#pragma once

#include "engine/models/ModelData.h"

namespace engine {

// A mesh of a few dozen triangles that looks the same as long as it covers only a few dozen pixels: all corners within
// one cell of a grid become one.
ModelMesh CoarseCopy(const ModelMesh& mesh, float cellSize);

// The mesh without the things that have less surface than this. A thing is all triangles that hang together.
ModelMesh WithoutSmallThings(const ModelMesh& mesh, float leastArea);

// The mesh with as few triangles as can be while no surface moves by more than `tolerance`, and each keeps its colour
// on the whole. Whoever sees it from nearby would also miss the shades that its corners give to large surfaces.
enum class Shades { Free, Kept };
ModelMesh Simplified(ModelMesh mesh, float tolerance, Shades shades);

}  // namespace engine
