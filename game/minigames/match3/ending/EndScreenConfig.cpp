/*
 * Registers the end screen templates as a record and names the fields it is read from. The
 * includes supply the full types of the screens, which the header only declares.
 */
#include "game/minigames/match3/ending/EndScreenConfig.h"

#include "engine/scene/Register.h"
#include "game/minigames/match3/ending/EndBubbles.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"
#include "game/minigames/match3/screens/WaitingSign.h"

namespace match3 {

RECORD(EndScreenConfig)

void EndScreenConfig::Fields(engine::Fields& f) {
  f("Canvas", Canvas);
  f("Waiting", Waiting);
  f("WinScreen", WinScreen);
  f("LastLevelBubble", LastLevelBubble);
  f("LoseScreen", LoseScreen);
  f("FirstLooseDialogueBubble", FirstLooseDialogueBubble);
}

}  // namespace match3
