/*
 * Keeps points as seen from the object and builds a curve through them in the world when a
 * question needs it. `InWorld` holds on to that curve while the object's `WorldVersion` stays the
 * same, and `ShareOf` turns a distance into the share of the way that the curve works with.
 */
#include "engine/scene/ScenePath.h"

#include "engine/base/Failure.h"
#include "engine/math/Splines.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(ScenePath)

void ScenePath::Fields(engine::Fields& f) {
  f("Points", _points);
  f("IsClosed", _isClosed);
}

void ScenePath::SetPoints(std::vector<Vec3> points, bool isClosed) {
  _points = std::move(points);
  _isClosed = isClosed;
  // The version tells only of the object's place, so new points have to drop the curve themselves.
  _path = nullptr;
}

const Path& ScenePath::InWorld() const {
  uint32_t version = GetTransform().WorldVersion();
  if (_path && _placeVersion == version) return *_path;
  if (_points.empty()) throw InvalidOperation("A path leads nowhere without points");
  std::vector<Vec3> points;
  for (Vec3 point : _points) points.push_back(GetTransform().ToWorld(point));
  // The first point once more at the end makes the last stretch lead back to the start.
  if (_isClosed) points.push_back(points.front());
  _path = New<Path>(std::move(points));
  _placeVersion = version;
  return *_path;
}

float ScenePath::ShareOf(float distance) const {
  float length = Length();
  if (length <= 0) return 0;
  float share = distance / length;
  // With a length of 6, a distance of 7.5 gives 1.25, which is 0.25 on a closed path and 1 on an
  // open one; -1.5 gives 0.75 or 0.
  return _isClosed ? share - std::floor(share) : std::clamp(share, 0.0f, 1.0f);
}

Vec3 ScenePath::PointAt(float distance) const { return InWorld().At(ShareOf(distance)); }

Quat ScenePath::RotationAt(float distance) const {
  Vec3 forward = TangentAt(InWorld(), ShareOf(distance));
  // Without a direction, as when all points coincide, it falls back on the object's own rotation.
  return forward == Vec3(0) ? GetTransform().Rotation() : LookRotation(forward);
}

float ScenePath::DistanceTo(Vec3 worldPoint) const { return NearestShare(InWorld(), worldPoint) * Length(); }

}  // namespace engine
