/*
 * Measures an object by growing a box from its position over the renderers in it and below it.
 */
#include "game/town/map/views/MeshBoundsUtils.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/ForEachBelow.h"

namespace town::map::MeshBoundsUtils {

Bounds ComputeBounds(const SceneObject& object) {
  Vec3 position = object.GetTransform().Position();
  // Without any renderer the result is a box of no size at zero.
  Bounds bounds{position, position};
  ForEachBelow(object.GetTransform(), [&](SceneObject& part) {
    // The object itself is measured even when it is inactive.
    if (&part != &object && !part.IsActive()) return false;
    for (auto& component : part.Components()) {
      if (auto renderer = component.As<Renderer>()) bounds.Add(renderer->WorldBounds());
    }
    return true;
  });
  return {bounds.Min - position, bounds.Max - position};
}

}  // namespace town::map::MeshBoundsUtils
