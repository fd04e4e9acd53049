/*
 * Ties each template of the config to the key it is stored under, so a key changed here must
 * change in the asset too.
 */
#include "game/town/minigames/MiniGamesConfig.h"

#include "engine/scene/Register.h"

namespace town::minigames {

RECORD(MiniGamesConfig)

void MiniGamesConfig::Fields(engine::Fields& f) {
  f("GamesCards", GamesCards);
  f("MiniGamesUiView", MiniGamesUiView);
  f("PlayMiniGameDialogueView", PlayMiniGameDialogueView);
  f("NoEnergyDialogueView", NoEnergyDialogueView);
  f("Match3LevelsCompletedDialogueView", Match3LevelsCompletedDialogueView);
}

}  // namespace town::minigames
