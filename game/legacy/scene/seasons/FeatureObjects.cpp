/*
 * Reads a toggle's name and two lists of objects from the scene, and switches the lists in
 * opposite directions.
 */
#include "game/legacy/scene/seasons/FeatureObjects.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(FeatureObjects)

void FeatureObjects::Fields(engine::Fields& f) {
  f("Toggle", _toggle);
  f("ObjectsToShow", _objectsToShow);
  f("ObjectsToHide", _objectsToHide);
}

void FeatureObjects::SetOn(bool isOn) const {
  for (auto& object : _objectsToShow) object->SetActive(isOn);
  // Runs last, so this list decides for an object on both.
  for (auto& object : _objectsToHide) object->SetActive(!isOn);
}

}  // namespace legacy
