#pragma once

#include "engine/data/Fields.h"

namespace town::minigames {

class Match3LevelsCompletedDialogueView;
class MiniGamesScrollerCellView;
class MiniGamesUiView;
class NoEnergyDialogueView;
class PlayMiniGameDialogueView;

// The templates of the minigames' screen, its cards and its dialogues.
struct MiniGamesConfig final : Object {
  // By the game's id, or "header" and "wipe".
  std::map<std::string, Ref<MiniGamesScrollerCellView>> GamesCards;
  Ref<minigames::MiniGamesUiView> MiniGamesUiView;
  Ref<minigames::PlayMiniGameDialogueView> PlayMiniGameDialogueView;
  Ref<minigames::NoEnergyDialogueView> NoEnergyDialogueView;
  Ref<minigames::Match3LevelsCompletedDialogueView> Match3LevelsCompletedDialogueView;

  void Fields(engine::Fields& f);
};

}  // namespace town::minigames
