/*
 * Walks a player over the town's ground to an arcade building and past its help, and later checks
 * the reward against the HUD. The constructor notes the coins before anything else, as
 * BringTheRewardHome adds the reward to them. EnterThePracticeGame goes by a link instead, after
 * putting another scene in the game's place.
 */
#include "journeys/player/Arcade.h"

#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "game/app/AppConfig.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

ArcadeVisit::ArcadeVisit(Player& player, Game game)
    : _player(player), _game(std::move(game)), _coins(Owned(player, "Coins")) {
  // The camera goes no further.
  constexpr float Rim = 15;
  WaitForTheTown(player);
  auto place = fmt::format("[{}]_collider", _game.Place);
  Vec3 there = Target(place).FindAll().at(0)->GetTransform().Position();
  // A place at (22, -9) is approached as (15, -9). Unclamped, GoTo would pull in vain until its 40
  // tries are up.
  GoTo(player, {std::clamp(there.x, -Rim, Rim), 0, std::clamp(there.z, -Rim, Rim)});
  player.WaitFor(_game.Bubble);
  Picture("place");
  player.Tap(place);

  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  Picture("help");
  player.Tap("Help/Continue");
  player.WaitFor(_game.Start);
  player.Wait(1.5s);
  Picture("start");
}

void ArcadeVisit::Picture(std::string_view name) const { _player.Picture(fmt::format("{}/{}", _game.Name, name)); }

void ArcadeVisit::BringTheRewardHome() const {
  _player.WaitFor("WinScreen/Exit");
  _player.Wait(1s);
  Picture("won");
  int reward = std::stoi(_player.Read("WinScreen/Reward/Won"));
  EXPECT_GT(reward, 0);
  _player.Tap("WinScreen/Exit");
  // With 200 coins before and 50 won, the HUD must read "250", so nothing else may pay or cost
  // coins during the visit.
  EXPECT_EQ(_player.Read("Hud/Coins"), std::to_string(_coins + reward));
}

void EnterThePracticeGame(Player& player, const char* scene, std::string_view id) {
  auto game = minigames::frame::ArcadeGame::Find(id);
  // Comes before SceneLogic(), which is then asked of a game that has the new scene already.
  // Replace still needs the old name.
  auto town = std::exchange(game.Scene, scene);
  The<app::SceneLogics>().Replace(town, game.SceneLogic());
  The<Assets>().Load<app::AppConfig>("config/AppConfig").Get()->*game.Config = "config/minigames/Practice";
  // Its help would open by itself.
  The<Preferences>().Set("PracticeGameHelp", 1);
  FollowLink(player, fmt::format("miniGame/{}", id));
}

}  // namespace journeys
