#pragma once

#include "game/app/scenes/SceneLogics.h"
#include "game/app/scenes/SceneNames.h"
#include "game/town/minigames/MiniGameNames.h"

namespace town::minigames {

// The games that have a scene, by their ids.
inline const std::map<std::string_view, std::string_view> GameIdToSceneName{
    {MiniGameNames::Merge2, app::SceneNames::Merge2},   {MiniGameNames::Match3, app::SceneNames::Match3},
    {MiniGameNames::Tradory, app::SceneNames::Tradory}, {MiniGameNames::Cabbo, app::SceneNames::Cabbo},
    {MiniGameNames::Movaro, app::SceneNames::Movaro},   {MiniGameNames::Tunario, app::SceneNames::Tunario},
    {MiniGameNames::Pantrix, app::SceneNames::Pantrix}, {MiniGameNames::Munchet, app::SceneNames::Munchet},
    {MiniGameNames::Stack, app::SceneNames::Stack},
};

// Whether the id is that of a game whose scene this version of the application doesn't have.
inline bool LacksItsScene(std::string_view gameId) {
  auto game = GameIdToSceneName.find(gameId);
  return game != GameIdToSceneName.end() && !The<app::SceneLogics>().Knows(game->second);
}

}  // namespace town::minigames
