#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"
#include "game/town/input/AmongDecors.h"

namespace engine {
class BoxCollider;
}

namespace town::map {

class DecorAnimator;

// What carries a decor's model over the map, and what a finger finds there.
class DecorContainerView final : public Component, public IInteractable, public AmongDecors {
 public:
  Ref<Transform> AssetRoot;
  Ref<BoxCollider> Collider;
  // How much of the model's box the collider fills.
  Vec3 ColliderScale{0.95f, 0.5f, 0.95f};
  // May be missing.
  Ref<DecorAnimator> Animator;

  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<DecorContainerView*>(this); }

  // How high above the ground the model's origin is.
  void SetOffset(float value) { AssetRoot->SetLocalPosition({0, value, 0}); }
  // Fits the collider to the model. Colliders that the model brings, such as those of its roof, answer for this view.
  void FitToModel();
  // How far the model reaches along x and z.
  Vec2 GroundSize() const;
  // Gives way and springs back, as if it had just been let go of.
  void Settle() const;
};

}  // namespace town::map
