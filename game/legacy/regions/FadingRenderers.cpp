/*
 * Collects the renderers of an object and its descendants whose material has the opacity property.
 */
#include "game/legacy/regions/FadingRenderers.h"

#include "engine/scene/SceneObject.h"
#include "game/core/ext/TransformExtensions.h"

namespace legacy {

std::vector<Ref<Renderer>> FindFadingRenderers(Transform& top) {
  std::vector<Ref<Renderer>> found;
  auto look = [&](Transform& transform) {
    auto renderer = transform.Owner().GetComponent<Renderer>();
    // Objects without a renderer are common in a hierarchy, so that is checked before the material
    // is asked for.
    if (renderer && renderer->SharedMaterial()->Has(Opacity)) found.push_back(renderer);
  };
  look(top);
  TraverseHierarchy(top, look);
  return found;
}

}  // namespace legacy
