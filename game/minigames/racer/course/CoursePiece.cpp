/*
 * Lets the scene's data set how long a piece is, how much it rises and which wheel suits it.
 */
#include "game/minigames/racer/course/CoursePiece.h"

#include "engine/scene/Register.h"

namespace minigames::racer {

COMPONENT(CoursePiece)

void CoursePiece::Fields(engine::Fields& f) {
  f("Length", Length);
  f("Rise", Rise);
  f("Wheel", Wheel);
}

}  // namespace minigames::racer
