/*
 * Follows the player's data and switches two lists of objects in opposite directions, depending on
 * whether the region's exact name is among the available ones.
 */
#include "game/unused/legacy/FeatureVisibility.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/api/player/UserParser.h"

namespace legacy {

COMPONENT(FeatureVisibility)

void FeatureVisibility::Fields(engine::Fields& f) {
  f("ObjectsToShow", ObjectsToShow);
  f("ObjectsToHide", ObjectsToHide);
  f("VisibleRegion", VisibleRegion);
}

void FeatureVisibility::OnStart() {
  AddTo(this, The<api::ApiData>().Get<api::UserParser>()->DataChanged().Subscribe([this](const api::UserData& user) {
    SetVisibility(std::ranges::count(user.AvailableRegions, VisibleRegion) > 0);
  }));
}

// The second list is set last, so an object in both ends up as the hidden ones do.
void FeatureVisibility::SetVisibility(bool isVisible) const {
  for (auto& object : ObjectsToShow) object->SetActive(isVisible);
  for (auto& object : ObjectsToHide) object->SetActive(!isVisible);
}

}  // namespace legacy
