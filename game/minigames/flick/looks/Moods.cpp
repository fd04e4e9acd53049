/*
 * Shows one of two objects and hides the other, beginning with Calm whenever the component is
 * enabled.
 */
#include "game/minigames/flick/looks/Moods.h"

#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(Moods)

void Moods::Fields(engine::Fields& f) {
  f("Calm", Calm);
  f("Joy", Joy);
}

void Moods::Cheer(bool isGlad) {
  Calm->SetActive(!isGlad);
  Joy->SetActive(isGlad);
}

}  // namespace minigames::flick
