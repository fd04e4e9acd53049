#pragma once

#include "engine/canvas/Graphic.h"

namespace core {

// Sets how opaque a graphic is, from 0 to 1.
inline void SetA(Graphic& graphic, float a) { graphic.SetAlpha(a); }

}  // namespace core
