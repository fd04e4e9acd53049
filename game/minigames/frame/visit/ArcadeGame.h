#pragma once

#include "game/app/scenes/SceneLogics.h"

// Makes an arcade game known to the application. The line stands in a .cpp file of the game's folder:
//
//     ARCADE_GAME(MinigameNames::Stack)
#define ARCADE_GAME(id) \
  SCENE_LOGIC(::minigames::frame::ArcadeGame::Find(id).Scene, ::minigames::frame::ArcadeGame::Find(id).SceneLogic())

namespace app {
class AppConfig;
}

namespace minigames::frame {

// What is different in each of the seven arcade games, as the application sees them.
struct ArcadeGame {
  std::string_view Id;
  // That with its `EntryPoint`.
  std::string_view Scene;
  // Where the application's settings have the key of the game's own, an `ArcadeGameConfig`.
  std::string app::AppConfig::* Config;

  static std::span<const ArcadeGame> All();
  static const ArcadeGame& Find(std::string_view id);

  // Makes a visit to it.
  app::SceneLogics::Maker SceneLogic() const;
};

}  // namespace minigames::frame
