#pragma once

#include "engine/math/Vector.h"

namespace engine {

// A line that begins somewhere and never ends. The direction has length 1.
struct Ray {
  Vec3 Origin{0, 0, 0};
  Vec3 Direction{0, 0, 1};

  Vec3 At(float distance) const { return Origin + Direction * distance; }
};

// Where a ray meets the plane in which z is 0, seen in the space of `place`. Nothing when it runs past, or when the
// place is scaled to nothing.
std::optional<Vec2> MeetPlane(const Ray& ray, const Mat4& place);

}  // namespace engine
