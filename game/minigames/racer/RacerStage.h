#pragma once

#include "engine/scene/Component.h"

namespace engine {
class CameraOperator;
}  // namespace engine

namespace minigames::racer {

class Car;

// What goes along with the player's car: the camera, the shadows and the hills on the horizon.
class RacerStage final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Follow(const Car& car);

  Ref<engine::CameraOperator> Operator;

 private:
  // As much of the road ahead is to be seen on every screen, and the cars are larger where there is room for that.
  void Fit();

  // Where the car is in the world.
  Ref<Transform> _target;
};

}  // namespace minigames::racer
