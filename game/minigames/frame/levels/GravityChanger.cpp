/*
 * Swaps the world's gravity and the length of physics steps while enabled, and sets both back
 * afterwards.
 */
#include "game/minigames/frame/levels/GravityChanger.h"

#include "engine/frame/FixedSteps.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(GravityChanger)

void GravityChanger::Fields(engine::Fields& f) {
  f("Gravity", Gravity);
  f("StepLength", StepLength);
}

void GravityChanger::OnEnable() {
  _baseGravity = std::exchange(The<Physics>().Gravity, Gravity);
  The<FixedSteps>().SetLength(StepLength);
}

void GravityChanger::OnDisable() {
  The<Physics>().Gravity = _baseGravity;
  // Goes back to the constant, not to a length remembered from before, as gravity does.
  The<FixedSteps>().SetLength(Clock::FixedStep);
}

}  // namespace minigames::frame
