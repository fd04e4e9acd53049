/*
 * Builds one mesh with a wheel on each side of the car: a tube along the drawn line, a hub, and a
 * spoke where the line stays away from the hub. Vertices are numbered in the order in which they
 * are added, so a part notes `Count()` first and counts its triangles from there. The line needs
 * two points or more, because the caps look at the neighbour of each end.
 */
#include "game/minigames/racer/wheels/WheelModel.h"

#include "engine/models/MeshSculptor.h"

namespace minigames::racer {

namespace {

constexpr float AllAround = 2 * std::numbers::pi_v<float>;
// How far its two sides are from the middle of the car.
constexpr float Side = 0.66f;
constexpr float HubRadius = 0.15f;

class WheelSculptor : public MeshSculptor {
 public:
  // Puts a ring of seven vertices around each point and joins neighbouring rings. The section is
  // an ellipse: `radius` is its half width in the plane of the wheel, `depth` the one along the
  // axle.
  void AddTube(std::span<const Vec2> line, float z, float radius, float depth, glm::u8vec3 tint) {
    constexpr uint32_t Sides = 7;
    uint32_t first = Count();
    for (size_t i = 0; i < line.size(); ++i) {
      // Taken from the previous point to the next, so that a ring at a bend leans between its two
      // sides. The ends make do with one neighbour.
      Vec2 along = line[std::min(i + 1, line.size() - 1)] - line[i > 0 ? i - 1 : 0];
      // Points in the same place have no direction, and normalizing zero would spoil the vertices.
      if (glm::length(along) < 1e-5f) along = {1, 0};
      along = glm::normalize(along);
      Vec3 across(-along.y, along.x, 0);
      for (uint32_t side = 0; side < Sides; ++side) {
        float angle = AllAround * float(side) / Sides;
        Vec3 out = across * (std::cos(angle) * radius) + Vec3(0, 0, std::sin(angle) * depth);
        // Radius and depth have changed places here, because the normal of an ellipse doesn't
        // point along `out` unless both are equal.
        Vec3 normal = glm::normalize(across * (std::cos(angle) * depth) + Vec3(0, 0, std::sin(angle) * radius));
        Add(Vec3(line[i], z) + out, normal, tint);
      }
    }
    // The last ring has no follower. With 3 points and `first` at 0 there are 21 vertices, and
    // quads start from rings 0 and 7.
    for (uint32_t ring = first; ring + Sides < Count(); ring += Sides) {
      for (uint32_t side = 0; side < Sides; ++side) {
        uint32_t next = (side + 1) % Sides;
        AddQuad(ring + side, ring + next, ring + Sides + next, ring + Sides + side);
      }
    }
    for (bool isEnd : {false, true}) AddCap(line, isEnd, z, radius, isEnd ? Count() - Sides : first, Sides, tint);
  }

  // Looks away from the car.
  void AddHub(float z, glm::u8vec3 paint, glm::u8vec3 middle) {
    // A hub at z = -0.66 gets -1, which puts its disc at -0.82, on the outer side.
    float side = std::copysign(1.0f, z);
    AddDisc(HubRadius, z + side * 0.16f, side, paint);
    // Lies 0.005 farther out than the larger disc, or the two would share a plane.
    AddDisc(HubRadius * 0.55f, z + side * 0.165f, side, middle);
    uint32_t first = Count();
    constexpr uint32_t Corners = 12;
    for (uint32_t i = 0; i <= Corners; ++i) {
      float angle = AllAround * float(i) / Corners;
      Vec3 out(std::cos(angle), std::sin(angle), 0);
      // Each corner adds a pair, so even offsets are at one end and odd ones at the other. The
      // last corner repeats the first, and the quads need no wrapping around.
      for (float end : {-0.16f, 0.16f}) Add(out * HubRadius + Vec3(0, 0, z + end), out, paint);
    }
    for (uint32_t i = 0; i < Corners; ++i)
      AddQuad(first + 2 * i, first + 2 * i + 1, first + 2 * i + 3, first + 2 * i + 2);
  }

 private:
  // A round end.
  void AddCap(std::span<const Vec2> line, bool isEnd, float z, float radius, uint32_t ring, uint32_t sides,
              glm::u8vec3 tint) {
    Vec2 last = isEnd ? line.back() : line.front(), before = isEnd ? line[line.size() - 2] : line[1];
    Vec2 out = glm::distance(last, before) > 1e-5f ? glm::normalize(last - before) : Vec2(0, 1);
    uint32_t tip = Count();
    Add(Vec3(last + out * radius * 0.7f, z), Vec3(out, 0), tint);
    for (uint32_t side = 0; side < sides; ++side) AddTriangle(ring + side, ring + (side + 1) % sides, tip);
  }

  void AddDisc(float radius, float z, float side, glm::u8vec3 tint) {
    constexpr uint32_t Corners = 12;
    uint32_t middle = Count();
    Add({0, 0, z}, {0, 0, side}, tint);
    for (uint32_t i = 0; i <= Corners; ++i) {
      float angle = AllAround * float(i) / Corners;
      Add({std::cos(angle) * radius, std::sin(angle) * radius, z}, {0, 0, side}, tint);
      // The first corner has no predecessor. Each later one closes a triangle with it and the
      // middle.
      if (i > 0) AddTriangle(middle, Count() - 2, Count() - 1);
    }
  }
};

}  // namespace

Ref<Model> ModelOf(const Wheel& wheel, const Color& ink) {
  constexpr float Thickness = 0.062f, Depth = 0.13f;
  constexpr glm::u8vec3 White(255, 252, 245), Sun(255, 207, 64);
  WheelSculptor sculptor;
  // Looks at the points only, not at the stretches between them. An empty line would have no
  // nearest point to dereference.
  Vec2 nearest = *std::ranges::min_element(wheel.Line, {}, [](Vec2 point) { return glm::length(point); });
  for (float z : {-Side, Side}) {
    sculptor.AddTube(wheel.Line, z, Thickness, Depth, ToTint(ink));
    // What doesn't touch the hub hangs on a spoke.
    if (glm::length(nearest) > HubRadius) sculptor.AddTube(std::array{Vec2(0), nearest}, z, 0.04f, 0.05f, White);
    sculptor.AddHub(z, White, Sun);
  }
  return New<Model>(sculptor.Finish(), "Wheel");
}

}  // namespace minigames::racer
