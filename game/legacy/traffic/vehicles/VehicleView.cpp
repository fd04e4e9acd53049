/*
 * Hangs a model under the view's root, clears its place there, and tells the obstacle how far the
 * model reaches along z.
 */
#include "game/legacy/traffic/vehicles/VehicleView.h"

#include "engine/models/ModelRenderer.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"

namespace legacy {

COMPONENT(VehicleView)

void VehicleView::Fields(engine::Fields& f) {
  f("Obstacle", Obstacle);
  f("AssetRoot", _assetRoot);
  f("AssetScale", _assetScale);
}

void VehicleView::AssignAssetView(const Ref<SceneObject>& asset) {
  _asset = asset;
  auto& place = asset->GetTransform();
  place.SetParent(_assetRoot.Get(), Transform::Keep::LocalPlace);
  place.SetLocalPosition({0, 0, 0});
  place.SetLocalAngles({0, 0, 0});
  place.SetLocalScale(Vec3(_assetScale));
  if (auto model = asset->GetComponent<ModelRenderer>()) {
    Bounds bounds = model->LocalBounds();
    // The bounds are those of the unscaled model: from -1.5 to 1.5 at scale 2 becomes -3 to 3.
    Obstacle->SetReach(bounds.Min.z * _assetScale, bounds.Max.z * _assetScale);
  }
}

}  // namespace legacy
