/*
 * Fits a collider to a decor's model and makes the model's own colliders lead to the same view.
 * FitToModel has to run before GroundSize, which works the model's extent back out of the
 * collider.
 */
#include "game/town/map/decors/units/DecorContainerView.h"

#include "engine/collide/BoxCollider.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/input/InteractableView.h"
#include "game/town/map/views/MeshBoundsUtils.h"

namespace town::map {

// A part of a model that stands for the whole decor.
class DecorPartView final : public InteractableView<DecorContainerView> {
 public:
  void SetTarget(Ref<DecorContainerView> container) { _target = std::move(container); }
};

COMPONENT(DecorPartView)
COMPONENT(DecorContainerView)

void DecorContainerView::Fields(engine::Fields& f) {
  f("AssetRoot", AssetRoot);
  f("Collider", Collider);
  f("ColliderScale", ColliderScale);
  f("Animator", Animator);
}

void DecorContainerView::FitToModel() {
  Bounds bounds = MeshBoundsUtils::ComputeBounds(Owner());
  Vec3 size = bounds.Size() * ColliderScale;
  // Half the height puts the collider's bottom at 0. A model 4 high with a scale of 0.5 gets a
  // collider 2 high with its centre at 1.
  Collider->SetCenter({bounds.Center().x, size.y / 2, bounds.Center().z});
  Collider->SetSize(size);

  TraverseHierarchy(*AssetRoot, [this](Transform& part) {
    if (!part.Owner().GetComponent<engine::Collider>()) return;
    part.Owner().SetLayer(Owner().Layer());
    // A part that has been through this before keeps its view and gets the target anew.
    part.Owner().GetOrAddComponent<DecorPartView>()->SetTarget(this);
  });
}

Vec2 DecorContainerView::GroundSize() const {
  // Undoes the scale of FitToModel, so ColliderScale must not have changed since, nor be 0 along x
  // or z: 3.8 / 0.95 gives back 4.
  Vec3 size = Collider->Size() / ColliderScale;
  return {size.x, size.z};
}

void DecorContainerView::Settle() const {
  // Stops an earlier bounce, which would pull at the same scale.
  KillTweens(AssetRoot);
  AssetRoot->SetLocalScale({1.1f, 0.8f, 1.1f});
  ScaleTo(AssetRoot, 1, 0.35f)->SetEase(Ease::OutBack);
}

}  // namespace town::map
