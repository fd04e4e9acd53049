#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"

namespace legacy {

class VehicleObstacleView;

// Carries a vehicle's model along the roads, and is what a finger finds there.
class VehicleView final : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<VehicleView*>(this); }

  // The model must be given back to whom it came from before the next one comes.
  void AssignAssetView(const Ref<SceneObject>& asset);
  const Ref<SceneObject>& Asset() const { return _asset; }

  // What others see of it.
  Ref<VehicleObstacleView> Obstacle;

 private:
  Ref<Transform> _assetRoot;
  float _assetScale = 1;
  Ref<SceneObject> _asset;
};

}  // namespace legacy
