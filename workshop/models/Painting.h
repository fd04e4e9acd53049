#pragma once

#include "workshop/baking/Sculpture.h"
#include "workshop/script/Call.h"
#include "workshop/shapes/Shape.h"

namespace workshop {

// Adds a shape to a sculpture where its line stands, in the line's `paint` and `glow`. Several colours fade into each
// other from its bottom to its top, or take turns around it if it has `stripes`.
void Paint(const Shape& shape, const Call& call, uint8_t piece, Sculpture& sculpture);

}  // namespace workshop
