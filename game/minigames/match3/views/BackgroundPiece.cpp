/*
 * Registers the component and names its one field for the engine's data.
 */
#include "game/minigames/match3/views/BackgroundPiece.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(BackgroundPiece)

void BackgroundPiece::Fields(engine::Fields& f) { f("Sprite", Sprite); }

}  // namespace match3
