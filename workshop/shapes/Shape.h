#pragma once

#include "engine/math/Bounds.h"

namespace workshop {

// A bare surface, before it is painted and put in its place.
struct Shape {
  struct Point {
    engine::Vec3 Position, Normal;
  };
  using Row = std::vector<Point>;

  std::vector<Point> Points;
  // They are seen from where their normals point, whatever the order of their corners.
  std::vector<glm::ivec3> Triangles;

  // Stretches a skin over rows of the same length. Closed rows are rings.
  void AddSkin(std::span<const Row> rows, bool areClosed);
  // Fills an outline that lies in a plane across z and doesn't cross itself, with no edge much longer than `step`.
  void AddCap(const Row& outline, float step);

  engine::Bounds Bounds() const;
};

// How many triangles a shape is worth.
struct Fineness {
  // Light is baked into corners, so even what is flat has one at least so often.
  float Step = 0.3f;
  float Detail = 1;
  // If above 0, what is round gets no more sides than keep them so close to it.
  float Slack = 0;

  // Of a whole circle; always even.
  int Sides(float radius) const;
  // Of a rounded edge.
  int Facets(float radius) const;
  int Steps(float length) const;
};

}  // namespace workshop
