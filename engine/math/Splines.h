#pragma once

#include "engine/math/Path.h"

// What those who drive along a `Path` ask of it. Places on it are shares of its length, from 0 to 1.
namespace engine {

// Where it leads there, with the length 1. A path that leads nowhere has the zero vector.
Vec3 TangentAt(const Path& path, float share);

// The place on it that is nearest to a point.
float NearestShare(const Path& path, Vec3 point);

}  // namespace engine
