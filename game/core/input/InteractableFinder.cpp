/*
 * Fixes camera, layers and hit buffer once, so that a search needs just a point.
 */
#include "game/core/input/InteractableFinder.h"

#include "engine/base/Failure.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/input/InputUtils.h"

namespace core {

// The buffer has room for at least one hit, even when 0 is asked for.
InteractableFinder::InteractableFinder(std::string_view owner, const Ref<IContent<Camera>>& cameraContent,
                                       std::string_view layer, int bufferSize)
    : _camera(cameraContent ? cameraContent->Get() : Camera::Main()),
      _mask(IsEmpty(layer) ? LayerMask::All() : LayerMask::Of({layer})),
      _hits(size_t(std::max(1, bufferSize))) {
  // Fails here because a search without a camera would silently find nothing.
  if (!_camera) throw NullReference(fmt::format("{}: camera is null", owner));
}

std::vector<Ref<IInteractable>> InteractableFinder::FindAt(Vec2 screenPos) {
  return InputUtils::GetInteractablesAtPosition(_camera, _mask, screenPos, _hits);
}

}  // namespace core
