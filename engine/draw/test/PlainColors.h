/*
 * Opaque colours with each channel at 0 or 255, for exact comparisons.
 */
#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

constexpr ByteColor Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255}, Black{0, 0, 0, 255};

}  // namespace engine
