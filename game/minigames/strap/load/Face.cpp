/*
 * Switches one of three looks on and the others off, and keeps the mood, so that one shown before
 * OnStart outlasts it.
 */
#include "game/minigames/strap/load/Face.h"

#include "engine/scene/Register.h"

namespace minigames::strap {

COMPONENT(Face)

void Face::Fields(engine::Fields& f) {
  f("Calm", Calm);
  f("Fear", Fear);
  f("Joy", Joy);
}

void Face::Show(Mood mood) {
  _mood = mood;
  Calm->SetActive(mood == Mood::Calm);
  Fear->SetActive(mood == Mood::Fear);
  Joy->SetActive(mood == Mood::Joy);
}

}  // namespace minigames::strap
