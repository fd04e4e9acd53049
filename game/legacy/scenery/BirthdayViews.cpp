/*
 * Shows a festive corner of the map while two flags are both true, and loads its cake on demand.
 * Switching the building on is what starts the load, through its OnEnable.
 */
#include "game/legacy/scenery/BirthdayViews.h"

#include "engine/scene/Register.h"
#include "game/legacy/content/ResourcesEntity.h"

namespace legacy {

COMPONENT(GlintraBirthdayBuildingView)
COMPONENT(GlintraBirthdayFeaturesView)

Task<> GlintraBirthdayBuildingView::LoadAsset() {
  // Set before the wait, so a building that is hidden and shown again during the load doesn't ask
  // twice.
  if (std::exchange(_isLoaded, true)) co_return;
  Ref<GlintraBirthdayBuildingView> self(this);
  auto cake = co_await The<ResourcesStatic>().GetAsync<SceneObject>(AssetKey);
  if (!cake) co_return;
  // The view may have been destroyed during the load, and then nobody else would remove the cake.
  if (!self) co_return cake->Destroy();
  cake->GetTransform().SetParent(&GetTransform(), Transform::Keep::LocalPlace);
}

void GlintraBirthdayFeaturesView::Fields(engine::Fields& f) {
  f("BuildingView", _buildingView);
  f("NavMeshObstacle", _navMeshObstacle);
  f("Confetti", _confetti);
}

void GlintraBirthdayFeaturesView::Init(Ref<ReadOnlyProperty<bool>> isEventAvailable,
                                       Ref<ReadOnlyProperty<bool>> isOpenEventCompleted) {
  _isEventAvailable = std::move(isEventAvailable);
  _isOpenEventCompleted = std::move(isOpenEventCompleted);
  for (auto& flag : {_isEventAvailable, _isOpenEventCompleted}) {
    Add(flag->Subscribe([this] { UpdateVisibility(); }));
  }
}

void GlintraBirthdayFeaturesView::UpdateVisibility() {
  // Both flags are read anew, whichever of them has changed.
  bool isVisible = _isEventAvailable->Value() && _isOpenEventCompleted->Value();
  _buildingView->Owner().SetActive(isVisible);
  _navMeshObstacle->SetActive(isVisible);
  _confetti->SetActive(isVisible);
}

}  // namespace legacy
