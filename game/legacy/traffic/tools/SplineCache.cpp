/*
 * Turns the curves of the `Spline` on the same object into one line of world points. CacheCurve
 * samples each curve at even distances, lowers the points onto the road if asked, and then thins
 * them out. Points and velocities share one index, so a point is added or left out in both, until
 * the velocities are dropped at the very end. The spline counts as cached only after all this.
 */
#include "game/legacy/traffic/tools/SplineCache.h"

#include "engine/collide/Colliders.h"
#include "game/legacy/traffic/tools/Spline.h"

namespace legacy {

COMPONENT(SplineCache)

void SplineCache::Fields(engine::Fields& f) {
  f("Points", _points);
  f("Velocities", _velocities);
  f("Density", _density);
  f("PruneThreshold", _pruneThreshold);
  f("CacheVelocities", _cacheVelocities);
  f("Project", _project);
  f("ProjectLookOffset", _projectLookOffset);
  f("ProjectResultOffset", _projectResultOffset);
}

void SplineCache::CacheCurve() {
  constexpr int Quality = 16;
  ClearCache();
  auto spline = Owner().GetComponent<Spline>();
  for (int curve = 0; curve < spline->CurveCount(); ++curve) {
    float length = spline->GetCurveLength(curve, 0, 1, Quality);
    // A curve of length 10 at density 5 gives 49 steps and so 50 points. At least one step keeps
    // both ends of a very short curve and the division below from zero.
    int steps = std::max(int(length * _density) - 1, 1);
    for (int i = 0; i <= steps; ++i) {
      float t = spline->GetCurveT(curve, length * float(i) / float(steps), length);
      _points.push_back(spline->GetCurvePoint(curve, t, Spline::Space::World));
      _velocities.push_back(spline->GetCurveVelocity(curve, t, Spline::Space::World));
    }
  }
  if (_project) Project();
  Simplify();
  if (!_cacheVelocities) _velocities.clear();
  spline->Cached = true;
}

void SplineCache::ClearCache() {
  _points.clear();
  _velocities.clear();
  Owner().GetComponent<Spline>()->Cached = false;
}

// Where there is no road below, the height of the last one goes on; before the first, its height.
void SplineCache::Project() {
  std::optional<float> height;
  auto waiting = _points.begin();
  for (auto point = _points.begin(); point != _points.end(); ++point) {
    Ray down{*point + Vec3(0, _projectLookOffset, 0), {0, -1, 0}};
    if (auto hit = The<Colliders>().Cast(down, Colliders::Endless, LayerMask::Of({"Road"})))
      height = hit->Point.y + _projectResultOffset;
    // Until the first hit `waiting` stays at the first point; then it catches up, and from there
    // on moves with `point`.
    if (!height) continue;
    for (; waiting <= point; ++waiting) waiting->y = *height;
  }
}

// Leaves out all points that lie nearly on the line between others (Ramer, Douglas and Peucker).
void SplineCache::Simplify() {
  std::vector<bool> isKept(_points.size());
  float tolerance = _pruneThreshold / 100;
  std::vector<std::pair<size_t, size_t>> parts{{0, _points.size() - 1}};
  while (!parts.empty()) {
    auto [first, last] = parts.back();
    parts.pop_back();
    isKept[first] = isKept[last] = true;
    Vec3 way = _points[last] - _points[first];
    float length = glm::dot(way, way), farthest = tolerance;
    size_t middle = 0;
    for (size_t i = first + 1; i < last; ++i) {
      // The clamp measures to the piece between the two ends, not to an endless line. Where both
      // ends coincide, as on a closed road, the distance to the first one counts.
      float share = length > 0 ? std::clamp(glm::dot(_points[i] - _points[first], way) / length, 0.0f, 1.0f) : 0;
      float distance = glm::distance(_points[i], _points[first] + way * share);
      if (distance > farthest) farthest = distance, middle = i;
    }
    // A real middle is at least first + 1, so 0 means that all points between are near enough.
    if (middle > 0) parts.insert(parts.end(), {{first, middle}, {middle, last}});
  }
  size_t count = 0;
  for (size_t i = 0; i < _points.size(); ++i) {
    if (!isKept[i]) continue;
    _points[count] = _points[i];
    _velocities[count++] = _velocities[i];
  }
  _points.resize(count);
  _velocities.resize(count);
}

}  // namespace legacy
