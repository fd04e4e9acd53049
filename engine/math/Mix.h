#pragma once

#include "engine/math/Vector.h"

namespace engine {

// What lies between two values: exactly `from` at 0, exactly `to` at 1, and further along the line beyond that.
inline float Mix(float from, float to, float factor) { return from * (1 - factor) + to * factor; }
inline Vec2 Mix(Vec2 from, Vec2 to, float factor) { return from * (1 - factor) + to * factor; }
inline Vec3 Mix(Vec3 from, Vec3 to, float factor) { return from * (1 - factor) + to * factor; }
inline Vec4 Mix(Vec4 from, Vec4 to, float factor) { return from * (1 - factor) + to * factor; }

// Turns the short way round.
Quat Mix(Quat from, Quat to, float factor);

}  // namespace engine
