#include "journeys/player/Arcade.h"

#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "game/app/AppConfig.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "journeys/player/Town.h"

namespace journeys {

void EnterThePracticeGame(Player& player, const char* scene) {
  auto game = minigames::frame::ArcadeGame::Find(minigames::frame::MinigameNames::Stack);
  auto town = std::exchange(game.Scene, scene);
  The<app::SceneLogics>().Replace(town, game.SceneLogic());
  The<Assets>().Load<app::AppConfig>("config/AppConfig")->StackConfig = "config/minigames/Practice";
  // Its help would open by itself.
  The<Preferences>().Set("PracticeGameHelp", 1);
  FollowLink(player, "miniGame/stack");
}

}  // namespace journeys
