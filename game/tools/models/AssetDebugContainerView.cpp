/*
 * Puts a model under the component's own transform and fits the hit box around it, so that a tap
 * on the box leads to the asset key kept here.
 */
#include "game/tools/models/AssetDebugContainerView.h"

#include "engine/collide/BoxCollider.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/core/geometry/BoundsUtils.h"

namespace tools {

COMPONENT(AssetDebugContainerView)

void AssetDebugContainerView::Fields(engine::Fields& f) {
  f("AssetKey", AssetKey);
  f("HitBox", _hitBox);
}

void AssetDebugContainerView::Hold(std::string assetKey, const SceneObject& model) {
  // A finger is thicker than most people.
  constexpr Vec3 Least(2.5f);
  AssetKey = std::move(assetKey);
  Owner().SetName(model.Name());
  auto& place = model.GetTransform();
  place.SetParent(&GetTransform(), Transform::Keep::LocalPlace);
  place.SetLocalPosition({0, 0, 0});
  place.SetLocalScale({1, 1, 1});
  auto bounds = core::BoundsUtils::GetBounds(model);
  _hitBox->SetCenter(GetTransform().ToLocal(bounds.Center()));
  // The world size is divided by the scale to suit the box's local size: a model 1 wide at scale 2
  // gives 0.5, and the least raises it to 2.5.
  _hitBox->SetSize(glm::max(bounds.Size() / GetTransform().WorldScale(), Least));
}

}  // namespace tools
