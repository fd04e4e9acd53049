#pragma once

#include "game/app/scenes/SceneLogics.h"
#include "game/app/scenes/SceneNames.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"

namespace town::minigames {

namespace MinigameNames = ::minigames::frame::MinigameNames;

// The games that have a scene, by their ids.
inline const std::map<std::string_view, std::string_view> GameIdToSceneName = [] {
  std::map<std::string_view, std::string_view> scenes{{MinigameNames::Merge, app::SceneNames::Merge2},
                                                      {MinigameNames::Match, app::SceneNames::Match3}};
  for (auto& game : ::minigames::frame::ArcadeGame::All()) scenes.emplace(game.Id, game.Scene);
  return scenes;
}();

// Whether the id is that of a game whose scene this version of the application doesn't have.
inline bool LacksItsScene(std::string_view gameId) {
  auto game = GameIdToSceneName.find(gameId);
  return game != GameIdToSceneName.end() && !The<app::SceneLogics>().Knows(game->second);
}

}  // namespace town::minigames
