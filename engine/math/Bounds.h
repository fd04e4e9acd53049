#pragma once

#include "engine/math/Vector.h"

namespace engine {

// The smallest upright box around some things in space. A new one holds nothing, not even a point.
struct Bounds {
  Vec3 Min{std::numeric_limits<float>::infinity()};
  Vec3 Max{-std::numeric_limits<float>::infinity()};

  bool IsEmpty() const { return glm::any(glm::greaterThan(Min, Max)); }
  Vec3 Center() const { return (Min + Max) * 0.5f; }
  Vec3 Size() const { return Max - Min; }

  void Add(Vec3 point) {
    Min = glm::min(Min, point);
    Max = glm::max(Max, point);
  }
  void Add(const Bounds& other) {
    Min = glm::min(Min, other.Min);
    Max = glm::max(Max, other.Max);
  }

  // The box around this one after it was moved, turned and scaled.
  Bounds Transformed(const Mat4& matrix) const {
    Bounds result;
    for (int corner = 0; corner < 8 && !IsEmpty(); ++corner) {
      Vec3 point{corner & 1 ? Max.x : Min.x, corner & 2 ? Max.y : Min.y, corner & 4 ? Max.z : Min.z};
      result.Add(Vec3(matrix * Vec4(point, 1)));
    }
    return result;
  }

  bool Contains(Vec3 point) const {
    return glm::all(glm::lessThanEqual(Min, point)) && glm::all(glm::lessThanEqual(point, Max));
  }
  // Also when they only touch.
  bool Intersects(const Bounds& other) const {
    return glm::all(glm::lessThanEqual(Min, other.Max)) && glm::all(glm::lessThanEqual(other.Min, Max));
  }

  bool operator==(const Bounds&) const = default;
};

}  // namespace engine
