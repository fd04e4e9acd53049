/*
 * Turns corners into the points and normals of a line, and lays smooth curves through points in
 * space. `Trace` first drops corners that coincide, then makes a point, a sharp pair or an arc of
 * each corner and fills the stretches between. Sharp edges come from two points at one place with
 * different normals, so points are merged only if both agree.
 */
#include "workshop/shapes/Outline.h"

namespace workshop {

using namespace engine;

namespace {

// Corners that turn by less than 37 degrees get one point with a shared normal.
const float SmoothBend = std::cos(glm::radians(37.0f));
constexpr float SamePlace = 1e-4f;

// Up gives right: (0,1) becomes (1,0). The way must not be zero, as it is divided by its length.
Vec2 RightOf(Vec2 way) { return glm::normalize(Vec2(way.y, -way.x)); }

// Two corners that don't both fit on the line between them share it.
float ReachTowards(Outline::Corner corner, Outline::Corner neighbour) {
  // Roundings of 2 and 1 on a line of length 1.5 want 3, so they get 2*1.5/3 = 1 and 0.5, which
  // just fills it.
  float wanted = corner.Round + neighbour.Round, room = glm::distance(corner.Position, neighbour.Position);
  return wanted > room ? corner.Round * room / wanted : corner.Round;
}

// What becomes of a corner between its neighbours. The rounding is an arc of a circle.
std::vector<Outline::Point> TraceCorner(Outline::Corner before, Outline::Corner corner, Outline::Corner after,
                                        const Fineness& fineness) {
  Vec2 at = corner.Position, in = at - before.Position, out = after.Position - at;
  // The end of an open line is its own neighbour, so one way is zero and the other alone gives the
  // normal.
  if (in == Vec2(0) || out == Vec2(0)) return {{at, RightOf(in + out)}};
  Vec2 first = RightOf(in), last = RightOf(out);
  float bend = glm::dot(first, last);
  if (bend > SmoothBend) return {{at, glm::normalize(first + last)}};

  // Both sides use the smaller reach, as an arc that touches both lines must begin equally far
  // from the corner.
  float reach = std::min(ReachTowards(corner, before), ReachTowards(corner, after));
  Vec2 from = at - glm::normalize(in) * reach, to = at + glm::normalize(out) * reach;
  // The cosine of half the turn, about 0.71 for a right angle. As the weight of the corner it
  // makes the curve below a true arc. Near 0 the line doubles back and no arc fits, so the points
  // between are left out.
  float weight = std::sqrt(std::max(1 + bend, 0.0f) / 2);
  int facets = fineness.Facets(reach);
  std::vector<Outline::Point> points{{from, first}};
  for (int i = 1; i < facets && weight > 0.01f; ++i) {
    float t = float(i) / facets, a = (1 - t) * (1 - t), b = 2 * t * (1 - t) * weight, c = t * t;
    points.push_back({(a * from + b * at + c * to) / (a + b + c), glm::normalize(glm::mix(first, last, t))});
  }
  points.push_back({to, last});
  return points;
}

void TraceStraight(std::vector<Outline::Point>& points, Outline::Point to, const Fineness& fineness) {
  // A copy, since adding points may move those in the list. `to` is passed by value for the same
  // reason: closing the line hands in the list's own first point.
  Outline::Point from = points.back();
  int steps = fineness.Steps(glm::distance(from.Position, to.Position));
  for (int i = 1; i < steps; ++i) {
    float t = float(i) / steps;
    points.push_back({glm::mix(from.Position, to.Position, t), glm::normalize(glm::mix(from.Normal, to.Normal, t))});
  }
}

bool AreAlike(const Outline::Point& a, const Outline::Point& b) {
  return glm::distance(a.Position, b.Position) < SamePlace && glm::distance(a.Normal, b.Normal) < SamePlace;
}

}  // namespace

std::vector<Outline::Point> Outline::Trace(const Fineness& fineness) const {
  auto corners = Corners;
  auto isSame = [](auto& a, auto& b) { return glm::distance(a.Position, b.Position) < SamePlace; };
  corners.erase(std::unique(corners.begin(), corners.end(), isSame), corners.end());
  if (IsClosed && corners.size() > 1 && isSame(corners.front(), corners.back())) corners.pop_back();
  int count = corners.size();
  if (count < 2) return {};
  // Done before tracing, so that the neighbours of the ends may use the whole stretch for their
  // own rounding.
  if (!IsClosed) corners.front().Round = corners.back().Round = 0;

  // Before the first corner comes the last one if the line is closed, otherwise the first again.
  auto at = [&](int i) { return corners[IsClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
  std::vector<Point> points;
  for (int i = 0; i < count; ++i) {
    auto corner = TraceCorner(at(i - 1), at(i), at(i + 1), fineness);
    if (i > 0) TraceStraight(points, corner.front(), fineness);
    points.insert(points.end(), corner.begin(), corner.end());
  }
  if (IsClosed) TraceStraight(points, points.front(), fineness);
  points.erase(std::unique(points.begin(), points.end(), AreAlike), points.end());
  return points;
}

std::vector<Vec3> CurveThrough(const std::vector<Vec3>& points, int steps, bool isClosed) {
  int count = points.size();
  if (steps < 2 || count < 3) return points;
  auto point = [&](int i) { return points[isClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
  std::vector<Vec3> curve;
  // An open line has one stretch less than it has points. Each stretch leaves out its end, which
  // the next one begins with, so 4 points in 5 steps give 3*5 points and the last one added below.
  for (int i = 0; i < count - !isClosed; ++i) {
    Vec3 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
    for (int step = 0; step < steps; ++step) {
      float t = float(step) / steps;
      // A Catmull-Rom curve: it passes through `b` at 0 and heads along `c - a` there, which joins
      // the stretches without a kink.
      curve.push_back(b + 0.5f * t * (c - a + t * (2.0f * a - 5.0f * b + 4.0f * c - d + t * (3.0f * (b - c) + d - a))));
    }
  }
  if (!isClosed) curve.push_back(points.back());
  return curve;
}

bool IsClockwise(std::span<const Vec2> points) {
  float area = 0;
  // Sums up twice the area, which is negative for clockwise points when y goes up.
  for (size_t i = 0; i < points.size(); ++i) area += Cross(points[i], points[(i + 1) % points.size()]);
  return area < 0;
}

}  // namespace workshop
