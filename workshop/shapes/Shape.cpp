/*
 * Builds the triangles of a shape and decides how finely round and long things are divided.
 * `AddSkin` joins rows of points into a surface, and `AddCap` fills an outline and splits what is
 * too large. Both append their points and count indices from where these begin, so they can be
 * called one after the other on the same shape.
 */
#include "workshop/shapes/Shape.h"

#include "workshop/shapes/Outline.h"

namespace workshop {

using namespace engine;

namespace {

// Cuts off one corner after the other, always where the cut is shortest, which leaves no slivers.
std::vector<glm::ivec3> CutIntoTriangles(const std::vector<Vec2>& outline) {
  float turn = IsClockwise(outline) ? -1 : 1;
  // Positive where the outline bulges, whichever way round it goes.
  auto side = [&](int a, int b, int c) { return turn * Cross(outline[b] - outline[a], outline[c] - outline[a]); };
  std::vector<int> left(outline.size());
  std::iota(left.begin(), left.end(), 0);

  std::vector<glm::ivec3> triangles;
  while (left.size() >= 3) {
    auto corner = [&](size_t i) {
      return glm::ivec3(left[(i + left.size() - 1) % left.size()], left[i], left[(i + 1) % left.size()]);
    };
    std::optional<size_t> best;
    float shortest = std::numeric_limits<float>::infinity();
    for (size_t i = 0; i < left.size(); ++i) {
      glm::ivec3 t = corner(i);
      float cut = glm::distance(outline[t.x], outline[t.z]);
      auto isInTheWay = [&](int p) {
        // Slightly below 0, so that a corner lying on the edge of the triangle blocks the cut too.
        constexpr float Near = -1e-6f;
        return p != t.x && p != t.y && p != t.z && side(t.x, t.y, p) > Near && side(t.y, t.z, p) > Near &&
               side(t.z, t.x, p) > Near;
      };
      if (cut >= shortest || side(t.x, t.y, t.z) < 1e-7f || std::ranges::any_of(left, isInTheWay)) continue;
      best = i;
      shortest = cut;
    }
    if (best) triangles.push_back(corner(*best));
    // If no corner can be cut, the first is dropped without a triangle. Something leaves in every
    // round, so the loop ends.
    left.erase(left.begin() + best.value_or(0));
  }
  return triangles;
}

}  // namespace

void Shape::AddSkin(std::span<const Row> rows, bool areClosed) {
  if (rows.empty()) return;
  // The first row sets the length for the rest, so rows must be equally long.
  int first = Points.size(), length = rows.front().size();
  for (auto& row : rows) Points.insert(Points.end(), row.begin(), row.end());
  for (int row = 0; row + 1 < int(rows.size()); ++row) {
    for (int i = 0; i < length - !areClosed; ++i) {
      // The remainder joins the end of a closed row to its beginning: with rows of 4, point 3 is
      // followed by 0, giving (3,0,4) and (3,4,7).
      int here = first + row * length + i, next = first + row * length + (i + 1) % length;
      Triangles.emplace_back(here, next, next + length);
      Triangles.emplace_back(here, next + length, here + length);
    }
  }
}

void Shape::AddCap(const Row& outline, float step) {
  std::vector<Vec2> flat;
  for (auto& point : outline) flat.emplace_back(point.Position);
  std::vector<glm::ivec3> open = CutIntoTriangles(flat);
  // The cuts count from the start of the outline, so they are shifted before its points are added.
  for (auto& triangle : open) triangle += int(Points.size());
  Points.insert(Points.end(), outline.begin(), outline.end());

  // The middle of an edge by its two ends, smaller index first. The triangle on the other side
  // finds the same point, so no crack opens between them.
  std::map<std::pair<int, int>, int> middles;
  auto length = [&](glm::ivec3 t) { return glm::distance(Points[t.x].Position, Points[t.y].Position); };
  while (!open.empty()) {
    glm::ivec3 t = open.back();
    open.pop_back();
    // Turns the triangle until its longest edge comes first, which keeps its winding. If that edge
    // is short enough, the others are too. With a step of 1 an edge of 3 is halved to 1.5 and then
    // left.
    t = std::ranges::max({t, glm::ivec3(t.y, t.z, t.x), glm::ivec3(t.z, t.x, t.y)}, {}, length);
    if (length(t) <= step * 2) {
      Triangles.push_back(t);
      continue;
    }
    auto [middle, isNew] = middles.try_emplace(std::minmax(t.x, t.y), Points.size());
    if (isNew) Points.push_back({(Points[t.x].Position + Points[t.y].Position) * 0.5f, Points[t.x].Normal});
    open.emplace_back(t.x, middle->second, t.z);
    open.emplace_back(middle->second, t.y, t.z);
  }
}

Bounds Shape::Bounds() const {
  engine::Bounds bounds;
  for (auto& point : Points) bounds.Add(point.Position);
  return bounds;
}

int Fineness::Sides(float radius) const {
  constexpr float Few = 3, HalfTurn = std::numbers::pi_v<float>;
  radius = std::max(radius, 0.0f);
  float half = Detail * (9 * std::sqrt(radius) + 3 * std::min(radius, 1.5f) + 0.8f);
  // Keeps the gap between circle and polygon to about `Slack`: a radius of 1 with 0.02 allows 7.85
  // for half the sides, which becomes 16 sides. The limit itself doesn't go below 6 sides.
  if (Slack > 0) half = std::min(half, std::max(HalfTurn / 2 * std::sqrt(radius / (2 * Slack)), Few));
  return std::clamp(2 * int(std::round(half)), 4, 96);
}

// The share of a quarter turn. Very small roundings become a single straight cut.
int Fineness::Facets(float radius) const { return radius * Detail < 0.125f ? 1 : std::max(Sides(radius) / 4, 1); }

// At least one step, so a stretch shorter than `Step` stays whole.
int Fineness::Steps(float length) const { return std::clamp(int(std::round(length / Step)), 1, 256); }

}  // namespace workshop
