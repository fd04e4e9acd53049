#pragma once

#include "workshop/models/Toy.h"

namespace workshop {

// The toy as the game draws it: shaded, with its shadow, and without the triangles that it can do without. Its
// stand-in is left to whoever has a graphics card.
engine::ModelData Bake(const Toy& toy);

}  // namespace workshop
