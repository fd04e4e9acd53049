/*
 * Shows one of three objects by switching the others off. Each update counts the seconds down, and
 * at their end the calm one returns.
 */
#include "game/minigames/frame/looks/Face.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::frame {

COMPONENT(Face)

void Face::Fields(engine::Fields& f) {
  f("Calm", Calm);
  f("Happy", Happy);
  f("Scared", Scared);
}

void Face::OnUpdate() {
  // No countdown runs at 0, so a mood shown for 0 seconds stays until the next Show.
  if (_secondsLeft <= 0) return;
  _secondsLeft -= The<Clock>().DeltaTime();
  if (_secondsLeft <= 0) Show(Mood::Calm, 0);
}

void Face::Show(Mood mood, float seconds) {
  _secondsLeft = seconds;
  Calm->Owner().SetActive(mood == Mood::Calm);
  Happy->Owner().SetActive(mood == Mood::Happy);
  Scared->Owner().SetActive(mood == Mood::Scared);
}

}  // namespace minigames::frame
