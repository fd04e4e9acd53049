/*
 * Picks the picture behind the board by the direction in which chips fall.
 */
#include "game/minigames/match3/screens/BackgroundUI.h"

#include "engine/scene/Register.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(BackgroundUI)

void BackgroundUI::Fields(engine::Fields& f) {
  f("BackgroundImage", BackgroundImage);
  f("DefaultBackground", DefaultBackground);
  f("GravityBackground", GravityBackground);
}

void BackgroundUI::Init(IntVec2 gravity) {
  // Just `Down` gets the default: sideways and upward gravity share the other picture.
  BackgroundImage->SetSprite(gravity == Directions::Down ? DefaultBackground : GravityBackground);
}

}  // namespace match3
