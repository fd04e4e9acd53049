/*
 * Keeps the enabled colliders in a tree of boxes and answers questions in two steps: the tree
 * names candidates, then each is tested by its layer and mostly by its own shape. A collider that
 * moves or changes shape only joins a list of changed ones. Every question works through that list
 * first, so the tree is current when it is walked, and the watcher hears of changes at the same
 * moment.
 */
#include "engine/collide/Colliders.h"

#include "engine/collide/ConvexCollider.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(Collider)

std::optional<RayHit> Colliders::Cast(const Ray& ray, float distance, LayerMask mask) {
  RayHit nearest;
  if (Cast(ray, {&nearest, 1}, distance, mask) == 0) return {};
  return nearest;
}

size_t Colliders::Cast(const Ray& ray, std::span<RayHit> hits, float distance, LayerMask mask) {
  BringUpToDate();
  size_t count = 0;
  _tree.Visit(ray, distance, [&](void* thing) {
    auto& collider = *static_cast<Collider*>(thing);
    if (!mask.Contains(collider.Owner().Layer())) return;
    auto met = collider.DistanceAlong(ray);
    if (!met || *met > distance) return;

    // Put in its place among those that were found; the farthest falls out when there is no room.
    auto end = hits.begin() + ptrdiff_t(count);
    // Equal distances keep the order in which they were found. With room for three and 10, 30, 50
    // found, a 20 goes before 30, which moves to the last place, and 50 is overwritten. If there
    // is no room at all, this returns at once.
    auto place = std::upper_bound(hits.begin(), end, *met, [](float at, auto& hit) { return at < hit.Distance; });
    if (place == hits.end()) return;
    if (count < hits.size()) ++count, ++end;
    std::move_backward(place, end - 1, end);
    *place = {.Collider = &collider, .Point = ray.At(*met), .Distance = *met};
  });
  return count;
}

std::optional<float> ConvexCollider::DistanceOfBall(const Ray& ray, float radius) const {
  Convex solid = InWorld();
  // A ball against a solid is the same as its middle against the solid grown by the ball's radius.
  solid.Radius += radius;
  return engine::DistanceAlong(ray, solid);
}

std::optional<RayHit> Colliders::CastBall(const Ray& ray, float radius, float distance, LayerMask mask) {
  BringUpToDate();
  std::optional<RayHit> nearest;
  _tree.Visit(
      ray, distance,
      [&](void* thing) {
        auto& collider = *static_cast<Collider*>(thing);
        auto* solid = mask.Contains(collider.Owner().Layer()) ? dynamic_cast<ConvexCollider*>(&collider) : nullptr;
        auto met = solid ? solid->DistanceOfBall(ray, radius) : std::nullopt;
        if (!met || *met > distance) return;
        // Each hit shortens the way, so a later candidate only replaces it when it is met no
        // farther off.
        distance = *met;
        nearest = {.Collider = &collider, .Point = ray.At(distance), .Distance = distance};
      },
      radius);
  return nearest;
}

std::vector<Ref<Collider>> Colliders::InBox(Vec3 center, Vec3 size, Quat rotation, LayerMask mask) {
  BringUpToDate();
  Convex box = Convex::Box(glm::translate(Mat4(1), center) * glm::mat4_cast(rotation), {0, 0, 0}, size);
  std::vector<Ref<Collider>> found;
  _tree.Visit(box.Bounds(), [&](void* thing) {
    auto& collider = *static_cast<Collider*>(thing);
    if (mask.Contains(collider.Owner().Layer()) && collider.Overlaps(box)) found.push_back(&collider);
  });
  return found;
}

Bounds Colliders::BoundsOfAllIn(const Bounds& area, LayerMask mask, const SceneObject& except) {
  BringUpToDate();
  Bounds all;
  _tree.Visit(area, [&](void* thing) {
    auto& collider = *static_cast<Collider*>(thing);
    if (mask.Contains(collider.Owner().Layer()) && &collider.Owner() != &except)
      all.Add(BoundsTree::BoundsOf(collider._leaf));
  });
  return all;
}

void Colliders::FindTouching(const ConvexCollider& collider, std::vector<Ref<Collider>>& found) {
  BringUpToDate();
  Convex solid = collider.InWorld();
  Bounds around = solid.Bounds();
  // What the caller already had in the list stays in front, untouched by the sorting.
  size_t before = found.size();
  _tree.Visit(around, [&](void* thing) {
    auto& other = *static_cast<Collider*>(thing);
    // The tree's boxes are a little too large, so the collider's own box weeds out more before the
    // costlier overlap test.
    if (&other.Owner() == &collider.Owner() || !other.WorldBounds().Intersects(around)) return;
    if (other.Overlaps(solid)) found.push_back(&other);
  });
  std::sort(found.begin() + ptrdiff_t(before), found.end(),
            [](auto& a, auto& b) { return a->InstanceId() < b->InstanceId(); });
}

bool Colliders::IsTouched(const ConvexCollider& collider, LayerMask mask) {
  BringUpToDate();
  Convex solid = collider.InWorld();
  bool isTouched = false;
  _tree.Visit(solid.Bounds(), [&](void* thing) {
    auto& other = *static_cast<Collider*>(thing);
    if (isTouched || !mask.Contains(other.Owner().Layer()) || &other.Owner() == &collider.Owner()) return;
    isTouched = other.Overlaps(solid);
  });
  return isTouched;
}

void Colliders::SetWatcher(IColliderWatcher* watcher) {
  // With no watcher set, pending changes are worked off silently. The new one then hears of every
  // collider once, in its current state, and gets no OnChanged for something it hasn't met.
  _watcher = nullptr;
  BringUpToDate();
  _watcher = watcher;
  if (!watcher) return;
  std::vector<Collider*> all;
  _tree.VisitAll([&](void* thing) { all.push_back(static_cast<Collider*>(thing)); });
  std::ranges::sort(all, {}, &Collider::InstanceId);
  for (auto* collider : all) watcher->OnCame(*collider);
}

void Colliders::Add(Collider& collider) {
  collider._leaf = _tree.Add(collider.WorldBounds(), &collider);
  // Remove leaves the flag as it was. If it stayed set here, OnMoved would take the collider for
  // listed already and never list it again.
  collider._hasChanged = false;
  if (_watcher) _watcher->OnCame(collider);
}

void Colliders::Remove(Collider& collider) {
  if (_watcher) _watcher->OnLeft(collider);
  // Otherwise BringUpToDate would later move a leaf that is gone.
  if (collider._hasChanged) std::erase(_changed, &collider);
  _tree.Remove(std::exchange(collider._leaf, nullptr));
}

void Colliders::BringUpToDate() {
  for (auto* collider : _changed) {
    // The list is being walked here, so a watcher must not move or reshape colliders from
    // OnChanged.
    collider->_hasChanged = false;
    _tree.Move(collider->_leaf, collider->WorldBounds());
    if (_watcher) _watcher->OnChanged(*collider);
  }
  _changed.clear();
}

void Collider::OnEnable() {
  GetTransform().Add(*this);
  The<Colliders>().Add(*this);
}

void Collider::OnDisable() {
  GetTransform().Remove(*this);
  The<Colliders>().Remove(*this);
}

void Collider::MarkChanged() {
  // Moving alone doesn't count up, which lets one tell a new shape from a new place.
  ++_shapeVersion;
  OnMoved();
}

void Collider::OnMoved() {
  // Without a leaf the flag is left alone, so it is only set together with an entry in the list,
  // and each collider is listed once.
  if (!_leaf || std::exchange(_hasChanged, true)) return;
  The<Colliders>()._changed.push_back(this);
}

}  // namespace engine
