#include "engine/collide/Colliders.h"

#include "engine/collide/Convex.h"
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
    auto place = std::upper_bound(hits.begin(), end, *met, [](float at, auto& hit) { return at < hit.Distance; });
    if (place == hits.end()) return;
    if (count < hits.size()) ++count, ++end;
    std::move_backward(place, end - 1, end);
    *place = {.Collider = &collider, .Point = ray.At(*met), .Distance = *met};
  });
  return count;
}

std::vector<Ref<Collider>> Colliders::InBox(Vec3 center, Vec3 size, Quat rotation, LayerMask mask) {
  BringUpToDate();
  Convex box = Convex::Box(glm::translate(Mat4(1), center) * glm::mat4_cast(rotation), {0, 0, 0}, size);
  Bounds around;
  for (Vec3 corner : box.Points) around.Add(corner);

  std::vector<Ref<Collider>> found;
  _tree.Visit(around, [&](void* thing) {
    auto& collider = *static_cast<Collider*>(thing);
    if (mask.Contains(collider.Owner().Layer()) && collider.Overlaps(box)) found.push_back(&collider);
  });
  return found;
}

void Colliders::Add(Collider& collider) {
  collider._leaf = _tree.Add(collider.WorldBounds(), &collider);
  collider._hasChanged = false;
}

void Colliders::Remove(Collider& collider) {
  if (collider._hasChanged) std::erase(_changed, &collider);
  _tree.Remove(std::exchange(collider._leaf, nullptr));
}

void Colliders::BringUpToDate() {
  for (auto* collider : _changed) {
    collider->_hasChanged = false;
    _tree.Move(collider->_leaf, collider->WorldBounds());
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
  if (!_leaf || std::exchange(_hasChanged, true)) return;
  The<Colliders>()._changed.push_back(this);
}

}  // namespace engine
