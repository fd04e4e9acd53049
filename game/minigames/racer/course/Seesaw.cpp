#include "game/minigames/racer/course/Seesaw.h"

#include "engine/physics/Body.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::racer {

COMPONENT(Seesaw)

void Seesaw::OnFixedUpdate() {
  // Beyond the angle at which an end lies on the road, something as hard as that holds it.
  constexpr float Weight = 4, Reach = 2, MostLean = 0.22f, Hardness = 600, Damping = 40;
  auto body = Owner().GetComponent<Body>();
  auto& plank = GetTransform();
  auto push = [&](float force) { body->AddForceAt({0, force, 0}, plank.ToWorld({-Reach, 0, 0})); };
  push(-Weight);
  float lean = std::asin(std::clamp(plank.Right().y, -1.0f, 1.0f));
  float excess = lean - std::clamp(lean, -MostLean, MostLean);
  if (excess == 0) return;
  float rising = glm::cross(body->Spin(), plank.Right()).y;
  push(excess * Hardness + rising * Damping);
}

}  // namespace minigames::racer
