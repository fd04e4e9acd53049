#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

// A colour in the light that falls on the world from the upper left. Level ground has the very colour that was chosen,
// and what turns away from the light is darker.
ByteColor Shade(Color color, Vec3 normal);

}  // namespace engine
