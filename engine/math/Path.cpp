/*
 * Keeps a table of distances along a smooth curve, and looks shares up in it so that equal shares
 * cover nearly equal distances. `Measure` has to run again whenever the shape changes, as in
 * `StartAt`. `Move` can do without, since a shift leaves all distances as they were.
 */
#include "engine/math/Path.h"

#include "engine/base/Failure.h"
#include "engine/math/Bezier.h"

namespace engine {

Path::Path(std::vector<Vec3> points) : _points(std::move(points)) {
  // The other methods take the first or last point without asking whether there is one.
  if (_points.empty()) throw ArgumentError("A path needs a point");
  Measure();
}

Vec3 Path::At(float share) const {
  float length = std::clamp(share, 0.0f, 1.0f) * Length();
  // The table starts with 0, so `next` is at least 1. Its entry is greater than `length`, so the
  // step below is never 0 long.
  size_t next = std::ranges::upper_bound(_lengths, length) - _lengths.begin();
  if (next == _lengths.size()) return _points.back();

  float stepLength = _lengths[next] - _lengths[next - 1];
  float steps = float(next - 1) + (length - _lengths[next - 1]) / stepLength;
  size_t point = size_t(steps) / StepsPerPoint;
  // With 16 steps per point, step 20 is a quarter of the way from point 1 to point 2.
  return Between(point, steps / StepsPerPoint - float(point));
}

void Path::Move(Vec3 by) {
  for (auto& point : _points) point += by;
}

void Path::StartAt(Vec3 point) {
  constexpr float Here = 1e-4f;
  if (glm::distance(point, _points.front()) < Here) return;
  _points.insert(_points.begin(), point);
  Measure();
}

// A Catmull-Rom curve; beyond either end it would go straight on.
Vec3 Path::Between(size_t point, float share) const {
  if (point + 1 >= _points.size()) return _points.back();
  Vec3 b = _points[point], c = _points[point + 1];
  Vec3 a = point > 0 ? _points[point - 1] : 2.0f * b - c;
  Vec3 d = point + 2 < _points.size() ? _points[point + 2] : 2.0f * c - b;
  return HermiteAt(b, c, (c - a) / 2.0f, (d - b) / 2.0f, share);
}

void Path::Measure() {
  _lengths = {0};
  Vec3 last = _points.front();
  for (size_t step = 1; step <= (_points.size() - 1) * StepsPerPoint; ++step) {
    Vec3 next = Between(step / StepsPerPoint, float(step % StepsPerPoint) / StepsPerPoint);
    _lengths.push_back(_lengths.back() + glm::distance(last, next));
    last = next;
  }
}

}  // namespace engine
