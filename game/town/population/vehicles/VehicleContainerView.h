#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"
#include "game/town/input/AmongDecors.h"

namespace engine {
class BoxCollider;
}

namespace town::population {

// What is steered of a model. Either may be missing.
struct VehiclePartsView {
  Ref<Transform> WheelFrontLeft, WheelFrontRight;
};

// What carries a vehicle's model along the roads, and what a finger finds there.
class VehicleContainerView final : public Component, public IInteractable, public AmongDecors {
 public:
  Ref<Transform> AssetRoot;
  float AssetScale = 1;
  Ref<BoxCollider> Collider;
  // Of the model that it carries now.
  VehiclePartsView Parts;

  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<VehicleContainerView*>(this); }
};

}  // namespace town::population
