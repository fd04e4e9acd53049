/*
 * Holds a chain of cubic Bezier curves in one list, where each curve shares its last knot with the
 * next: n curves have 3n + 1 points, knots are at every third index, and each knot has one mode.
 * Edits keep these counts and then let EnforceMode bring the handles beside a knot in line.
 * Reading takes a place from 0 to 1 over the whole chain, finds the curve, and computes within it.
 * In a loop the first and last knots must share place and mode.
 */
#include "game/legacy/traffic/tools/Spline.h"

#include "game/core/geometry/BezierExtensions.h"

namespace legacy {

COMPONENT(Spline)
COMPONENT(SplineConstraint)

namespace Bezier = core::BezierExtensions;

void Spline::Fields(engine::Fields& f) {
  f("Points", _points);
  f("Modes", _modes);
  f("Loop", _loop);
}

void Spline::SetLoop(bool loop) {
  _loop = loop;
  if (!loop) return;
  _modes.back() = _modes.front();
  // Setting the first knot to its own place looks idle, but it draws the last knot onto it and so
  // closes the loop.
  SetControlPoint(0, _points.front(), Space::Self);
}

Vec3 Spline::GetControlPoint(int index, Space space) const {
  Vec3 point = _points.at(size_t(index));
  return space == Space::World ? GetTransform().ToWorld(point) : point;
}

void Spline::SetControlPoint(int index, Vec3 point, Space space) {
  if (space == Space::World) point = GetTransform().ToLocal(point);
  // Taken before anything moves, as the handles beside a knot have to go the same way.
  Vec3 way = point - _points.at(size_t(index));
  bool isSeam = _loop && (index == 0 || index == LastIndex());
  if (isSeam) {
    _points[1] += way;
    _points[_points.size() - 2] += way;
    _points.front() = _points.back() = point;
  } else if (index % 3 == 0) {
    if (index > 0) _points[size_t(index - 1)] += way;
    if (index < LastIndex()) _points[size_t(index + 1)] += way;
  }
  _points[size_t(index)] = point;
  EnforceMode(index);
}

void Spline::SetControlPointMode(int index, BezierPointMode mode) {
  size_t knot = KnotOf(index);
  _modes.at(knot) = mode;
  if (_loop && (knot == 0 || knot + 1 == _modes.size())) _modes.front() = _modes.back() = mode;
  EnforceMode(index);
}

// The handle that was moved, or the one before a knot, says where the other one is.
void Spline::EnforceMode(int index) {
  size_t knot = KnotOf(index), middle = knot * 3;
  auto mode = _modes.at(knot);
  // An end of an open chain has just one handle, so there is nothing to bring in line.
  if (mode == BezierPointMode::Free || (!_loop && (knot == 0 || knot + 1 == _modes.size()))) return;
  // At the seam the neighbours wrap round. In a loop of 7 points, knots 0 and 6 both have the
  // handles 5 and 1.
  size_t fixed = middle == 0 ? _points.size() - 2 : middle - 1;
  size_t enforced = middle + 1 == _points.size() ? 1 : middle + 1;
  if (size_t(index) > middle) std::swap(fixed, enforced);

  Vec3 tangent = _points[middle] - _points[fixed];
  if (mode == BezierPointMode::Aligned) {
    float length = glm::length(tangent);
    float wanted = glm::distance(_points[middle], _points[enforced]);
    // A handle that lies on its knot has no direction, and dividing by its length would spoil the
    // point, so the other handle goes onto the knot as well.
    tangent = length > 0.00001f ? tangent * (wanted / length) : Vec3(0);
  }
  _points[enforced] = _points[middle] + tangent;
}

std::pair<int, float> Spline::FindCurve(float t) const {
  // The very end is handled apart, since it would otherwise name a curve after the last. With two
  // curves, 0.75 gives 1.5, which is the middle of curve 1.
  if (t >= 1) return {CurveCount() - 1, 1.0f};
  float place = std::max(t, 0.0f) * float(CurveCount());
  return {int(place), place - std::floor(place)};
}

Vec3 Spline::GetPoint(float t) const {
  auto [curve, place] = FindCurve(t);
  return GetCurvePoint(curve, place, Space::World);
}

Vec3 Spline::GetVelocity(float t) const {
  auto [curve, place] = FindCurve(t);
  return GetCurveVelocity(curve, place, Space::World);
}

Vec3 Spline::GetCurvePoint(int curve, float t, Space space) const {
  auto* points = &_points.at(size_t(curve) * 3);
  Vec3 point = Bezier::GetPoint(points[0], points[1], points[2], points[3], t);
  return space == Space::World ? GetTransform().ToWorld(point) : point;
}

Vec3 Spline::GetCurveVelocity(int curve, float t, Space space) const {
  auto* points = &_points.at(size_t(curve) * 3);
  Vec3 velocity = Bezier::GetDerivative(points[0], points[1], points[2], points[3], t);
  // A velocity is a direction: taking the position off again leaves only the turn and scale of the
  // object.
  return space == Space::World ? GetTransform().ToWorld(velocity) - GetTransform().Position() : velocity;
}

// By Simpson's rule.
float Spline::GetCurveLength(int curve, float tStart, float tEnd, int quality) const {
  auto speedAt = [&](float t) { return glm::length(GetCurveVelocity(curve, t, Space::Self)); };
  // The quality must be even and above zero. With 4, the speeds are weighted 1, 4, 2, 4, 1.
  float step = (tEnd - tStart) / float(quality), sum = speedAt(tStart) + speedAt(tEnd);
  for (int i = 1; i < quality; ++i) sum += speedAt(tStart + float(i) * step) * (i % 2 == 1 ? 4.0f : 2.0f);
  return sum * step / 3;
}

// By Newton's method.
float Spline::GetCurveT(int curve, float distance, float totalLength) const {
  constexpr int MostSteps = 11, Quality = 32;
  // The total length serves only for this first guess, which is right if the speed is even.
  float t = distance / totalLength;
  for (int i = 0; i < MostSteps; ++i) {
    float beyond = GetCurveLength(curve, 0, t, Quality) - distance;
    // Length grows with t at the rate of the speed, so the error divided by the speed is the step
    // to take.
    float next = t - beyond / glm::length(GetCurveVelocity(curve, t, Space::Self));
    if (std::abs(next - t) < 0.001f) break;
    t = next;
  }
  return t;
}

void Spline::AddCurve(Vec3 position) {
  Vec3 last = _points.back();
  _points.insert(_points.end(), {last + Vec3(1, 0, 0), last + Vec3(2, 0, 0), position});
  _modes.push_back(_modes.back());
  // The former end is now an inner knot with two handles, so its mode begins to count. Going from
  // 4 to 7 points, that is index 3.
  EnforceMode(LastIndex() - 3);
  if (!_loop) return;
  // In a loop the new end is the first knot again, whatever position was given.
  _points.back() = _points.front();
  _modes.back() = _modes.front();
  EnforceMode(0);
}

void Spline::InsertPoint(int index, Vec3 position) {
  constexpr float HandleShare = 0.25f;
  Vec3 before = Mix(position, _points.at(size_t(index)), HandleShare);
  Vec3 after = Mix(position, _points.at(size_t(index) + 1), HandleShare);
  // The new knot lands at index + 2, which has to be a multiple of 3, so index must be the first
  // handle of a curve, such as 1 or 4.
  _points.insert(_points.begin() + index + 1, {before, position, after});
  _modes.insert(_modes.begin() + (index + 2) / 3, GetControlPointMode(index));
  EnforceMode(index + 1);
}

void Spline::RemovePoint(int index) {
  if (CurveCount() < 2) return;
  auto knot = ptrdiff_t(KnotOf(index));
  // A knot goes with three points in a row. Of 7 points, knot 1 takes 2 to 4; the ends are
  // clamped, so knot 0 takes 0 to 2 and knot 2 takes 4 to 6.
  auto first = std::clamp<ptrdiff_t>(knot * 3 - 1, 0, LastIndex() - 2);
  _points.erase(_points.begin() + first, _points.begin() + first + 3);
  _modes.erase(_modes.begin() + knot);
}

void Spline::Reverse() {
  std::ranges::reverse(_points);
  std::ranges::reverse(_modes);
}

void Spline::TransformToFirstPoint() {
  // The world place is read before the points shift. The object then moves there, so the curve
  // stays where it was while its first point becomes the origin.
  Vec3 start = GetControlPoint(0, Space::World), offset = _points.front();
  for (auto& point : _points) point -= offset;
  GetTransform().SetPosition(start);
}

void SplineConstraint::Fields(engine::Fields& f) {
  f("Start", Start);
  f("End", End);
}

void SplineConstraint::Tie(bool isTied) {
  // Without a spline on the same object this does nothing.
  if (auto spline = Owner().GetComponent<Spline>()) spline->Constrained = isTied;
}

}  // namespace legacy
