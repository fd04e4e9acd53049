/*
 * Joins a model to its container: finds the model's DistrictView, links it, places it and hides
 * its grid.
 */
#include "game/town/map/districts/units/DistrictViewFactory.h"

#include "game/town/map/decorgrids/DecorGridView.h"

namespace town::map {

void DistrictViewFactory::SetUp(const Ref<DistrictContainerView>& container, const Ref<SceneObject>& model,
                                const std::string& assetKey) {
  auto view = model->GetComponent<DistrictView>();
  // Thrown before the container is changed, so its link never points to an unusable model.
  if (!view) throw NullReference(fmt::format("Asset {} has no required component", assetKey));
  container->DistrictView = view;
  model->GetTransform().SetLocalPosition(container->AssetOffset);
  view->GridView->VisibleObject->SetActive(false);
}

}  // namespace town::map
