#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using namespace minigames::strap;

TEST(StrapJourney, BeginsAtTheVanOnTheMapAndPaysForALoadThatHolds) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {-15, 0, -5.2f});
  player.WaitFor("BubbleViewVan");
  player.Picture("strap/place");
  player.Tap("[ToyVan]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("strap/help");
  player.Tap("Help/Continue");
  player.WaitFor("Hint/Plate");
  player.Wait(0.5s);
  player.Picture("strap/start");

  // The prepared player is before the last levels.
  auto borders = The<World>().Find<Delivery>()->Builder->Borders;
  auto place = [&](Vec2 point) { return OnScreen(Vec3(borders->Plane() * Vec4(point, 0, 1))); };
  for (auto& strip : The<Assets>().Load<Taping>(Taping::KeyOf(39))->Strips) {
    player.Game().Press(place(strip.From));
    player.Game().Move(place(strip.To));
    player.Game().Release();
  }
  player.WaitFor("Start/Content");
  player.Wait(0.5s);
  player.Picture("strap/taped");
  player.Tap("Start/Content");
  player.Wait(2s);
  player.Picture("strap/drive");
  player.WaitFor("WinScreen/Exit");
  player.Picture("strap/won");
  player.Tap("WinScreen/Exit");
  WaitForTheTown(player);
  EXPECT_GT(Owned(player, "Coins"), coins);
}

}  // namespace journeys
