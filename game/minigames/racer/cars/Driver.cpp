#include "game/minigames/racer/cars/Driver.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace minigames::racer {

COMPONENT(Driver)

void Driver::Fields(engine::Fields& f) {
  f("Head", Head);
  f("Face", Face);
}

void Driver::OnUpdate() {
  // How quickly the neck gets used to a speed, and how far it bends in degrees.
  constexpr float Agility = 5, Bend = 7, MostBend = 24;
  float seconds = The<Clock>().DeltaTime();
  if (seconds <= 0) return;
  auto& car = GetTransform();
  Vec3 velocity = (car.Position() - std::exchange(_place, car.Position())) / seconds;
  Vec3 gained = velocity - _usualVelocity;
  _usualVelocity += gained * (1 - std::exp(-Agility * seconds));
  float bend = (glm::dot(gained, car.Right()) - glm::dot(gained, car.Up())) * Bend;
  Head->SetLocalAngles({0, 0, std::clamp(bend, -MostBend, MostBend)});
}

}  // namespace minigames::racer
