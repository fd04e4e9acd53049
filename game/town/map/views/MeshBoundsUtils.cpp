#include "game/town/map/views/MeshBoundsUtils.h"

#include "engine/draw/Renderer.h"

namespace town::map::MeshBoundsUtils {

namespace {

void AddRenderers(const Transform& place, Bounds& bounds) {
  for (auto& component : place.Owner().Components()) {
    if (auto renderer = component.As<Renderer>()) bounds.Add(renderer->WorldBounds());
  }
  for (int i = 0; i < place.ChildCount(); ++i) {
    if (place.Child(i).Owner().IsActive()) AddRenderers(place.Child(i), bounds);
  }
}

}  // namespace

Bounds ComputeBounds(const SceneObject& object) {
  Vec3 position = object.GetTransform().Position();
  Bounds bounds{position, position};
  AddRenderers(object.GetTransform(), bounds);
  return {bounds.Min - position, bounds.Max - position};
}

}  // namespace town::map::MeshBoundsUtils
