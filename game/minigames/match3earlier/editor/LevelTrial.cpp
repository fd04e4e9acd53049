/*
 * When it wakes, gives the board the level whose key the editor remembered last, and marks the run
 * as a trial.
 */
#include "game/minigames/match3earlier/editor/LevelTrial.h"

#include "engine/assets/Assets.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"

namespace minigames::match3earlier {

COMPONENT(LevelTrial)

void LevelTrial::Fields(engine::Fields& f) { f("Board", Board); }

void LevelTrial::OnAwake() {
  Board->FixedLevel = The<Assets>().Load<BoardSettingsStaticData>(LoadBoard::LastKey());
  Board->IsTrial = true;
}

}  // namespace minigames::match3earlier
