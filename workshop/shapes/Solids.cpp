/*
 * Turns outlines and profiles into rows of points with normals, between which `AddSkin` stretches
 * the surface; flat faces are filled by `AddCap`. Rows of one skin must have the same length, so
 * the number of points never depends on where a row lies. `Prism` and `Panel` first turn their
 * outline the right way round, then make layers of it, and drop doubled points only for the caps.
 * `Sweep`, `Lathe`, `Ribbon` and `Tube` place their points directly and add no caps.
 */
#include "workshop/shapes/Solids.h"

namespace workshop {

using namespace engine;

namespace {

constexpr float Quarter = std::numbers::pi_v<float> / 2;

// One ring of a sweep. All have the same number of points, which `size` and `corner` decide.
Shape::Row RingOfSweep(Vec2 size, float corner, Outline::Point at, const Fineness& fineness) {
  // A profile that goes further in than the middle stops there: size (4, 2) at -1.5 gives (0.5,
  // 0), a line.
  Vec2 half = glm::max(size * 0.5f + at.Position.x, 0.0f);
  // The rounding grows and shrinks with the offset, but keeps 0.6 of `corner` unless the ring
  // itself is too small: 0.5 at -0.4 gives 0.3, not 0.1.
  float radius = std::min({std::max(corner + at.Position.x, corner * 0.6f), half.x, half.y});
  Vec2 inner = half - radius;
  const Vec2 centers[] = {inner, {-inner.x, inner.y}, -inner, {inner.x, -inner.y}};

  Shape::Row ring;
  auto add = [&](Vec2 center, float angle) {
    Vec2 out(std::cos(angle), std::sin(angle)), place = center + out * radius;
    ring.push_back({{place.x, at.Position.y, place.y}, {out.x * at.Normal.x, at.Normal.y, out.y * at.Normal.x}});
  };
  // Counted from `corner`, not from this ring's `radius`, or rings would differ in length.
  // `straight` below uses the full `size` for the same reason.
  int facets = fineness.Facets(corner);
  for (int side = 0; side < 4; ++side) {
    // The end of the arc is left out, as the straight part or the next corner begins with it.
    for (int i = 0; i < facets; ++i) add(centers[side], (side + float(i) / facets) * Quarter);
    float straight = size[side % 2] - 2 * corner;
    int steps = straight > 0.01f ? fineness.Steps(straight) : 0;
    for (int i = 0; i < steps; ++i) {
      add(glm::mix(centers[side], centers[(side + 1) % 4], float(i) / steps), (side + 1) * Quarter);
    }
  }
  return ring;
}

std::vector<Outline::Point> TraceWithNormalsOutwards(Outline outline, const Fineness& fineness) {
  std::vector<Vec2> places;
  for (auto& corner : outline.Corners) places.push_back(corner.Position);
  // Only the places of the corners decide this, and it has to happen before the trace, which makes
  // the normals.
  if (IsClockwise(places)) std::ranges::reverse(outline.Corners);
  outline.IsClosed = true;
  return outline.Trace(fineness);
}

// The outline moved inwards and to a depth, with normals that lean so far from outwards (0) to along z (1 or -1).
Shape::Row LayerOf(std::span<const Outline::Point> outline, float inwards, float z, float lean) {
  Shape::Row layer;
  for (size_t i = 0; i < outline.size(); ++i) {
    auto [place, normal] = outline[i];
    // The ends of a tight corner move as one, or they would cross.
    Vec2 way = normal;
    for (auto& beside : {outline[(i + 1) % outline.size()], outline[(i + outline.size() - 1) % outline.size()]}) {
      float bend = glm::dot(normal, beside.Normal);
      // Normals less than about 37 degrees apart belong to a smooth curve and need no care. With
      // `inwards` at 0 no neighbour is near enough, so such a layer keeps the outline's exact
      // places.
      if (bend > 0.8f || glm::distance(place, beside.Position) >= 2 * std::abs(inwards)) continue;
      // Moves both edges by just `inwards`: normals (1, 0) and (0, 1) give (1, 1). The 0.3 keeps a
      // very sharp corner from shooting far away.
      way = (normal + beside.Normal) / std::max(1 + bend, 0.3f);
      place = (place + beside.Position) * 0.5f;
      break;
    }
    // The root keeps the normal at length 1, so `lean` must lie from -1 to 1.
    layer.push_back({{place - way * inwards, z}, {normal * std::sqrt(1 - lean * lean), lean}});
  }
  return layer;
}

// For caps only, since a skin needs the doubled points. The row is a ring, so its last point is
// compared with its first too.
Shape::Row WithoutTwins(Shape::Row row) {
  auto isSame = [](auto& a, auto& b) { return glm::distance(a.Position, b.Position) < 1e-5f; };
  row.erase(std::unique(row.begin(), row.end(), isSame), row.end());
  if (row.size() > 1 && isSame(row.front(), row.back())) row.pop_back();
  return row;
}

}  // namespace

Shape Sweep(Vec2 size, float corner, const Outline& profile, const Fineness& fineness) {
  // Keeps the straight parts from getting a negative length: size (4, 1) turns a corner of 0.8
  // into 0.5.
  corner = std::min({corner, size.x / 2, size.y / 2});
  std::vector<Shape::Row> rings;
  for (auto& point : profile.Trace(fineness)) rings.push_back(RingOfSweep(size, corner, point, fineness));
  Shape shape;
  shape.AddSkin(rings, true);
  return shape;
}

Shape Lathe(std::span<const Outline::Point> profile, Turning turning) {
  // With 8 facets all around, sides 0 and 1 lie at -22.5 and 22.5 degrees. A span of 90 goes from
  // -45 to 45.
  auto way = [&](float side) {
    // A flat side, not an edge, looks along z.
    float angle = glm::radians(turning.Span >= 360 ? 360 * (side - turning.HasFacets * 0.5f) / turning.Sides
                                                   : turning.Span * (side / turning.Sides - 0.5f));
    return Vec3(std::sin(angle), 0, std::cos(angle));
  };
  auto column = [&](float side, float facing) {
    Shape::Row points;
    for (auto [place, normal] : profile) {
      points.push_back({way(side) * place.x + Vec3(0, place.y, 0), way(facing) * normal.x + Vec3(0, normal.y, 0)});
    }
    return points;
  };

  Shape shape;
  std::vector<Shape::Row> columns;
  // There is one step more than sides, so a full turn ends where it began and the rows needn't be
  // closed. With facets, each inner edge gets two columns in one place, one facing each neighbour,
  // which keeps it sharp.
  for (int side = 0; side <= turning.Sides; ++side) {
    if (turning.HasFacets && side > 0) columns.push_back(column(side, side - 0.5f));
    if (!turning.HasFacets || side < turning.Sides) columns.push_back(column(side, side + turning.HasFacets * 0.5f));
  }
  shape.AddSkin(columns, false);
  return shape;
}

Shape Prism(Outline outline, float depth, float bevel, const Fineness& fineness) {
  auto rim = TraceWithNormalsOutwards(std::move(outline), fineness);
  // A larger bevel would push the front and back edges past each other.
  bevel = std::min(bevel, depth / 2);
  float half = depth / 2 - bevel;
  int steps = fineness.Steps(2 * half);

  // Layers go from back to front. The normals turn from z to outwards across the bevel, so it is
  // shaded as if round.
  std::vector<Shape::Row> layers{LayerOf(rim, bevel, -depth / 2, -1)};
  for (int i = 0; i <= steps; ++i) layers.push_back(LayerOf(rim, 0, std::lerp(-half, half, float(i) / steps), 0));
  layers.push_back(LayerOf(rim, bevel, depth / 2, 1));

  Shape shape;
  shape.AddSkin(layers, true);
  shape.AddCap(WithoutTwins(layers.front()), fineness.Step);
  shape.AddCap(WithoutTwins(layers.back()), fineness.Step);
  return shape;
}

Shape Panel(Outline outline, float depth, bool hasRim, const Fineness& fineness) {
  auto rim = TraceWithNormalsOutwards(std::move(outline), fineness);
  Shape shape;
  shape.AddCap(WithoutTwins(LayerOf(rim, 0, depth, 1)), fineness.Step);
  // The rim widens by 0.02 and ends 0.02 behind the wall, so no gap shows there.
  if (hasRim) shape.AddSkin({{LayerOf(rim, 0, depth, 0.43f), LayerOf(rim, -0.02f, -0.02f, 0.43f)}}, true);
  return shape;
}

Shape Ribbon(const Outline& path, const Outline& profile, const Fineness& fineness) {
  auto way = path.Trace(fineness);
  std::vector<Shape::Row> rows;
  // Each point of the profile becomes one row along the whole path.
  for (auto [offset, lean] : profile.Trace(fineness)) {
    auto& row = rows.emplace_back();
    for (auto [place, right] : way) {
      Vec2 at = place + right * offset.x;
      row.push_back({{at.x, offset.y, at.y}, {right.x * lean.x, lean.y, right.y * lean.x}});
    }
  }
  Shape shape;
  shape.AddSkin(rows, path.IsClosed);
  return shape;
}

// Needs two points or more and at least one radius.
Shape Tube(std::span<const Vec3> path, std::span<const float> radii, int sides) {
  int last = int(path.size()) - 1;
  bool isRing = last > 2 && glm::distance(path.front(), path.back()) < 1e-4f;
  auto wayAt = [&](int i) {
    // A ring has its first point twice, so its ends look past the double. An open end is its own
    // neighbour, which gives a zero way that `unit` leaves alone.
    Vec3 before = path[i > 0 ? i - 1 : (isRing ? last - 1 : 0)], after = path[i < last ? i + 1 : (isRing ? 1 : last)];
    auto unit = [](Vec3 way) { return way == Vec3(0) ? way : glm::normalize(way); };
    return glm::normalize(unit(path[i] - before) + unit(after - path[i]));
  };

  std::vector<Shape::Row> rings;
  // Any start will do that isn't nearly parallel to the path.
  Vec3 across = std::abs(wayAt(0).z) < 0.9f ? Vec3(0, 0, 1) : Vec3(1, 0, 0);
  for (int i = 0; i <= last; ++i) {
    Vec3 way = wayAt(i);
    // Carrying the last direction on, less its part along the path, keeps rings from twisting
    // against each other.
    across = glm::normalize(across - way * glm::dot(across, way));
    // Goes by points, not by length: with 5 points and radii 1, 3, 2, the second point is at 0.5
    // and gets 2.
    float among = float(i) / last * (radii.size() - 1);
    float radius = std::lerp(radii[size_t(among)], radii[size_t(std::ceil(among))], glm::fract(among));
    Shape::Row ring;
    for (int side = 0; side < sides; ++side) {
      float angle = 4 * Quarter * side / sides;
      Vec3 out = across * std::cos(angle) + glm::cross(way, across) * std::sin(angle);
      ring.push_back({path[i] + out * radius, out});
    }
    // An open end closes in a low tip: a ring whose points all lie in one place, so that it fits
    // the same skin.
    if (i == 0 && !isRing) rings.emplace_back(sides, Shape::Point{path[i] - way * radius * 0.5f, -way});
    rings.push_back(std::move(ring));
    if (i == last && !isRing) rings.emplace_back(sides, Shape::Point{path[i] + way * radius * 0.5f, way});
  }
  Shape shape;
  shape.AddSkin(rings, true);
  return shape;
}

}  // namespace workshop
