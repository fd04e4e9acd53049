/*
 * Moves scenery a little every frame, by the time that has passed: one component spins its object,
 * the other sends it from point to point.
 */
#include "game/minigames/flick/objects/MovingScenery.h"

#include "engine/frame/Clock.h"
#include "engine/math/StepTowards.h"
#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(Rotatable)
COMPONENT(MoveBetweenPoints)

void Rotatable::Fields(engine::Fields& f) { f("Speed", Speed); }

void Rotatable::OnUpdate() {
  // At 1.7 turns a second, a frame of 0.02 seconds turns it by 0.034 turns, about 0.21 radians.
  float angle = glm::two_pi<float>() * Speed * The<Clock>().DeltaTime();
  GetTransform().SetRotation(glm::angleAxis(angle, Vec3(0, 0, 1)) * GetTransform().Rotation());
}

void MoveBetweenPoints::Fields(engine::Fields& f) {
  f("Points", Points);
  f("Speed", Speed);
}

void MoveBetweenPoints::OnUpdate() {
  if (Points.empty()) return;
  Vec3 goal = _startPosition + Points[_pointNumber];
  Vec3 next = StepTowards(GetTransform().LocalPosition(), goal, Speed * The<Clock>().DeltaTime());
  GetTransform().SetLocalPosition(next);
  // The comparison is exact, so it relies on StepTowards ending on the goal itself and not just
  // near it. After the last point comes the first.
  if (next == goal) _pointNumber = (_pointNumber + 1) % Points.size();
}

}  // namespace minigames::flick
