#include "game/minigames/racer/RacerStage.h"

#include "engine/camera/CameraOperator.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Body.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

COMPONENT(RacerStage)

void RacerStage::Fields(engine::Fields& f) { f("Operator", Operator); }

void RacerStage::Follow(const Car& car) {
  _target = &car.Model->GetTransform();
  OnUpdate();
  Operator->Cut();
}

void RacerStage::OnUpdate() {
  // A car that falls through a bridge goes on into the ground. No road leads so far down.
  constexpr float Lowest = -1.2f;
  Fit();
  if (!_target) return;
  Vec3 place = _target->Position();
  GetTransform().SetPosition({place.x, std::max(place.y, Lowest), place.z});
}

void RacerStage::Fit() {
  // Half of what is to be seen of the road, and the least and most of the height, all at a distance of 1.
  constexpr float Road = 0.211f, Least = 0.31f, Most = 0.52f;
  auto camera = Operator->Owner().GetComponent<Camera>();
  camera->FieldOfView = glm::degrees(2 * std::atan(std::clamp(Road / camera->Aspect(), Least, Most)));
}

}  // namespace minigames::racer
