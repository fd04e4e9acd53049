/*
 * Tests whether points lie in boxes and flat rectangles of the scene. A world point is taken into
 * the region's local axes and measured there, so a region moves and turns with its object; corners
 * go the other way, from local to world. One region is tested against another by putting the
 * other's world corners through its own point test.
 */
#include "game/minigames/match3/stage/BoundsVolumes.h"

#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

COMPONENT(BoxBounds)
COMPONENT(RectBounds)
COMPONENT(BoundsGroup)

void BaseBounds::Fields(engine::Fields& f) { f("Center", Center); }

std::vector<Vec3> BaseBounds::GetWorldPoints() const {
  auto points = LocalPoints();
  for (auto& point : points) point = GetTransform().ToWorld(point);
  return points;
}

// Not symmetric: a large region finds a small one that lies within it, but the small one doesn't
// find the large one.
bool BaseBounds::ContainsAnyPointInBounds(const BaseBounds& other) const {
  return std::ranges::any_of(other.GetWorldPoints(), [this](Vec3 point) { return ContainsPointInBounds(point); });
}

void BoxBounds::Fields(engine::Fields& f) {
  BaseBounds::Fields(f);
  f("Size", Size);
}

bool BoxBounds::ContainsPointInBounds(Vec3 worldPosition) const {
  return glm::all(glm::lessThanEqual(DistanceFromCenter(worldPosition), Size));
}

std::vector<Vec3> BoxBounds::LocalPoints() const {
  // The signs of the eight corners, scaled by the half extents: a centre of 0 and a size of 2 give
  // -2 and 2.
  std::vector<Vec3> points{{-1, -1, -1}, {1, -1, -1}, {1, 1, -1}, {-1, 1, -1},
                           {-1, 1, 1},   {-1, -1, 1}, {1, -1, 1}, {1, 1, 1}};
  for (auto& point : points) point = Center + point * Size;
  return points;
}

void RectBounds::Fields(engine::Fields& f) {
  BaseBounds::Fields(f);
  f("Size", Size);
}

bool RectBounds::ContainsPointInBounds(Vec3 worldPosition) const {
  // Depth is dropped after the change to local axes, so a turned rectangle ignores the distance
  // along its own normal, not along the world's z.
  return glm::all(glm::lessThanEqual(Vec2(DistanceFromCenter(worldPosition)), Size));
}

std::vector<Vec3> RectBounds::LocalPoints() const {
  std::vector<Vec3> points{{-1, -1, 0}, {1, -1, 0}, {1, 1, 0}, {-1, 1, 0}};
  for (auto& point : points) point = Center + point * Vec3(Size, 0);
  return points;
}

const std::vector<Ref<BaseBounds>>& BoundsGroup::Bounds() {
  // An empty optional means "not gathered yet", so an object without regions isn't searched again
  // on each call.
  if (!_bounds) {
    _bounds.emplace();
    Collect(GetTransform());
  }
  return *_bounds;
}

void BoundsGroup::Collect(const Transform& place) {
  ForEachBelow(place, [this](SceneObject& object) {
    for (auto& component : object.Components()) {
      if (auto bounds = component.As<BaseBounds>()) _bounds->push_back(bounds);
    }
  });
}

}  // namespace match3
