#pragma once

#include "workshop/baking/Sculpture.h"

namespace workshop {

// Takes out the corners that nobody would miss: those whose place, normal and colour follow from their neighbours'. So
// shapes can be made with many corners for the light to be baked into, and keep them only where it changes.
void Thin(Sculpture& sculpture);

}  // namespace workshop
