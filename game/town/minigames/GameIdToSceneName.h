#pragma once

#include "game/app/scenes/SceneLogics.h"
#include "game/app/scenes/SceneNames.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace town::minigames {

namespace MinigameNames = ::minigames::frame::MinigameNames;

// The games that have a scene, by their ids.
inline const std::map<std::string_view, std::string_view> GameIdToSceneName{
    {MinigameNames::Merge, app::SceneNames::Merge2},    {MinigameNames::Match, app::SceneNames::Match3},
    {MinigameNames::Tradory, app::SceneNames::Tradory}, {MinigameNames::Cabbo, app::SceneNames::Cabbo},
    {MinigameNames::Movaro, app::SceneNames::Movaro},   {MinigameNames::Tunario, app::SceneNames::Tunario},
    {MinigameNames::Pantrix, app::SceneNames::Pantrix}, {MinigameNames::Munchet, app::SceneNames::Munchet},
    {MinigameNames::Stack, app::SceneNames::Stack},
};

// Whether the id is that of a game whose scene this version of the application doesn't have.
inline bool LacksItsScene(std::string_view gameId) {
  auto game = GameIdToSceneName.find(gameId);
  return game != GameIdToSceneName.end() && !The<app::SceneLogics>().Knows(game->second);
}

}  // namespace town::minigames
