/*
 * Shows one of three faces by switching their objects on and off, and goes back to the calm one
 * when the time is up. With 0 seconds a mood stays until the next `Show`, since `OnUpdate` then
 * has nothing to count down.
 */
#include "game/minigames/runner/hero/TrundoFace.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::runner {

COMPONENT(TrundoFace)

void TrundoFace::Fields(engine::Fields& f) {
  f("Calm", Calm);
  f("Happy", Happy);
  f("Scared", Scared);
}

void TrundoFace::OnUpdate() {
  if (_secondsLeft <= 0) return;
  _secondsLeft -= The<Clock>().DeltaTime();
  if (_secondsLeft <= 0) Show(Mood::Calm, 0);
}

void TrundoFace::Show(Mood mood, float seconds) {
  _secondsLeft = seconds;
  Calm->Owner().SetActive(mood == Mood::Calm);
  Happy->Owner().SetActive(mood == Mood::Happy);
  Scared->Owner().SetActive(mood == Mood::Scared);
}

}  // namespace minigames::runner
