/*
 * Tests points against boxes and flat rectangles that move with their objects. A point is brought
 * into the object's own space and compared with Area there, while corners go the other way, from
 * LocalPoints into a cache of world points.
 */
#include "game/legacy/regions/Bounds.h"

#include "engine/scene/SceneObject.h"
#include "game/core/ext/TransformExtensions.h"

namespace legacy {

COMPONENT(BaseBounds)
COMPONENT(BoxBounds)
COMPONENT(RectBounds)
COMPONENT(BoundsGroup)

namespace {

constexpr Vec2 Sides[] = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};

}  // namespace

void BaseBounds::Fields(engine::Fields& f) { f("Center", _center); }

void BaseBounds::OnEnable() {
  // Taken once per enabling, so a later change of centre or size doesn't reach the corners until
  // the next one.
  _localPoints = LocalPoints();
  RecalculateWorldPoints();
}

void BaseBounds::RecalculateWorldPoints() const {
  _lastWorldPosition = GetTransform().Position();
  _worldPoints.clear();
  for (Vec3 point : _localPoints) _worldPoints.push_back(GetTransform().ToWorld(point));
}

const std::vector<Vec3>& BaseBounds::GetWorldPoints() const {
  // Only the position is compared, which spares transforming all corners on each call.
  if (GetTransform().Position() != _lastWorldPosition) RecalculateWorldPoints();
  return _worldPoints;
}

bool BaseBounds::ContainsAnyPointInBounds(const BaseBounds& other) const {
  // This isn't mutual: a large area contains the corners of a small one inside it, but not the
  // other way round.
  return std::ranges::any_of(other.GetWorldPoints(), [this](Vec3 point) { return ContainsPointInBounds(point); });
}

void BoxBounds::Fields(engine::Fields& f) {
  BaseBounds::Fields(f);
  f("Size", _size);
}

std::vector<Vec3> BoxBounds::LocalPoints() const {
  std::vector<Vec3> points;
  for (float z : {-1, 1}) {
    // With centre (0, 1, 0) and size (2, 1, 2), the first corner is (-2, 0, -2) and the last but
    // one is (2, 2, 2).
    for (Vec2 side : Sides) points.push_back(_center + Vec3(side, z) * _size);
  }
  return points;
}

void RectBounds::Fields(engine::Fields& f) {
  BaseBounds::Fields(f);
  f("Size", _size);
}

engine::Bounds RectBounds::Area() const {
  // Infinite depth lets any z pass; LocalPoints uses 0 instead, as corners need a finite place.
  Vec3 size(_size, std::numeric_limits<float>::infinity());
  return {_center - size, _center + size};
}

std::vector<Vec3> RectBounds::LocalPoints() const {
  std::vector<Vec3> points;
  for (Vec2 side : Sides) points.push_back(_center + Vec3(side * _size, 0));
  return points;
}

const std::vector<Ref<BaseBounds>>& BoundsGroup::Bounds() {
  // The search is done once, so areas added to the hierarchy afterwards aren't in the list.
  if (_bounds) return *_bounds;
  _bounds.emplace();
  auto look = [this](Transform& transform) {
    for (auto& component : transform.Owner().Components()) {
      if (auto bounds = component.As<BaseBounds>()) _bounds->push_back(bounds);
    }
  };
  look(GetTransform());
  TraverseHierarchy(GetTransform(), look);
  return *_bounds;
}

}  // namespace legacy
