/*
 * Makes a mesh from half an outline by repeating it around the upright axis and joining
 * neighbouring copies with quads. A curved outline is first replaced by more closely set points;
 * after that both kinds take the same path and differ only in their normals.
 */
#include "engine/draw/Lathe.h"

#include "engine/draw/Mesh.h"
#include "engine/draw/Shading.h"
#include "engine/math/Path.h"
#include "engine/scene/Register.h"

namespace engine {

RECORD(Lathe)

namespace {

constexpr int StepsPerPoint = 4;

std::vector<Vec2> Smoothen(const std::vector<Vec2>& outline) {
  std::vector<Vec3> points;
  for (Vec2 point : outline) points.emplace_back(point, 0);
  Path path(std::move(points));
  // Three points give 8 steps and so 9 points, as both ends are included.
  int steps = int(outline.size() - 1) * StepsPerPoint;
  std::vector<Vec2> smooth;
  for (int i = 0; i <= steps; ++i) smooth.push_back(Vec2(path.At(float(i) / float(steps))));
  return smooth;
}

}  // namespace

void Lathe::Fields(engine::Fields& f) {
  f("Outline", Outline);
  f("IsSmooth", IsSmooth);
  f("Sides", Sides);
  f("Arc", Arc);
}

Ref<Mesh> Lathe::Turn(std::string name) const {
  // Must come before `Smoothen`, which would divide by zero steps for a single point.
  if (Outline.size() < 2) throw BadData("The outline of a body needs two points");
  auto outline = IsSmooth ? Smoothen(Outline) : Outline;
  int rows = int(outline.size()) - 1;

  Geometry shape;
  auto corner = [&](int row, int side, Vec2 along) {
    // The middle of the arc faces -z. With 360 degrees and 8 sides, side 4 is at 0, while sides 0
    // and 8 meet at the back with the texture's two edges.
    float angle = glm::radians(Arc * (float(side) / float(Sides) - 0.5f));
    Vec3 out{std::sin(angle), 0, -std::cos(angle)};
    // The outline's direction, turned by a quarter: upwards gives a normal that faces out,
    // outwards one that faces down. So outlines run from the bottom up, and neighbouring points
    // must differ.
    Vec3 normal = glm::normalize(out * along.y - Vec3(0, along.x, 0));
    return Vertex{.Position = out * outline[row].x + Vec3(0, outline[row].y, 0),
                  .Tint = Shade({}, normal),
                  .Uv0 = {float(side) / float(Sides), float(row) / float(rows), 0, 0}};
  };
  // The way along the outline at one of its points, for light that passes smoothly over it.
  auto along = [&](int row, int point) {
    // A smooth point takes the direction between its neighbours, or from itself at an end.
    // Otherwise both ends of a row take the row's own, which keeps the edges between rows sharp.
    return IsSmooth ? outline[std::min(point + 1, rows)] - outline[std::max(point - 1, 0)]
                    : outline[row + 1] - outline[row];
  };

  for (int row = 0; row < rows; ++row) {
    Vec2 lower = along(row, row), upper = along(row, row + 1);
    // Eight sides come in the order 0, 7, 1, 6, 2, 5, 3, 4.
    for (int i = 0; i < Sides; ++i) {
      // From both ends to the front: on a canvas, nothing else keeps the back behind it.
      int side = i % 2 ? Sides - 1 - i / 2 : i / 2;
      shape.AddQuad(corner(row, side, lower), corner(row + 1, side, upper), corner(row + 1, side + 1, upper),
                    corner(row, side + 1, lower));
    }
  }
  return New<Mesh>(std::move(shape), std::move(name));
}

}  // namespace engine
