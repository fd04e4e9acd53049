#pragma once

#include "engine/scene/Component.h"

namespace engine {
class BoxCollider;
}

namespace legacy {

// Something on the road that vehicles stop for, with a collider on a layer that they look at. To have it out of the
// way, switch its object off.
class ObstacleView : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Vec3 Position() const { return GetTransform().Position(); }
  virtual float Speed() const { return 0; }
  // How much farther away it counts than its position is.
  float DistanceOffset = 0;
};

// A vehicle, as others see it.
class VehicleObstacleView final : public ObstacleView {
 public:
  void Fields(engine::Fields& f) override;
  // As long as its collider, until a model comes.
  void OnAwake() override;
  void OnDisable() override { BlockingObstacle = nullptr; }

  float Speed() const override { return CurrentSpeed; }
  // Makes it as long as the vehicle's model, which reaches so far along z.
  void SetReach(float back, float front);

  float CurrentSpeed = 0;
  // From its middle to its bumper.
  float Front = 0;
  // What the vehicle itself stops for.
  Ref<ObstacleView> BlockingObstacle;

 private:
  Ref<BoxCollider> _collider;
};

}  // namespace legacy
