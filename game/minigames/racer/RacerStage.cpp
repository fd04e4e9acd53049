#include "game/minigames/racer/RacerStage.h"

#include "engine/camera/CameraOperator.h"
#include "engine/physics/Body.h"
#include "engine/scene/Register.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

COMPONENT(RacerStage)

void RacerStage::Fields(engine::Fields& f) {
  f("Shot", Shot);
  f("Operator", Operator);
}

void RacerStage::Follow(const Car& car) {
  _target = &car.Model->GetTransform();
  Shot->Follow = _target;
  Operator->Cut();
}

void RacerStage::OnLateUpdate() {
  if (_target) GetTransform().SetPosition(_target->Position());
}

}  // namespace minigames::racer
