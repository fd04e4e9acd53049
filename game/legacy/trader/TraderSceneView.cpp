/*
 * Binds the mooring points and two object lists by name, and switches the lists against each
 * other, so one is active while the other is not.
 */
#include "game/legacy/trader/TraderSceneView.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(TraderSceneView)
COMPONENT(TraderHouseView)

void TraderSceneView::Fields(engine::Fields& f) {
  f("MountPoints", _mountPoints);
  f("ShowObjects", _showObjects);
  f("HideObjects", _hideObjects);
}

void TraderSceneView::SetShown(bool isShown) const {
  for (auto& object : _showObjects) object->SetActive(isShown);
  for (auto& object : _hideObjects) object->SetActive(!isShown);
}

}  // namespace legacy
