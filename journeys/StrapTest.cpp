/*
 * Plays one level of the strap game, from the van on the map to the reward: it draws the strips of
 * tape that the level's own assets hold, starts the drive and goes home.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Ground.h"

namespace journeys {

TEST(StrapJourney, BeginsAtTheVanOnTheMapAndPaysForALoadThatHolds) {
  using namespace minigames::strap;
  Player player("gamer");
  ArcadeVisit visit(player, {"strap", "ToyVan", "BubbleViewVan", "Hint/Plate"});

  // The prepared player is before the last levels.
  auto borders = The<World>().Find<Delivery>()->Builder->Borders;
  // The 1 makes the point a position, so that the matrix of the plane also shifts it into the
  // world before it is projected.
  auto place = [&](Vec2 point) { return OnScreen(Vec3(borders->Plane() * Vec4(point, 0, 1))); };
  // The key has to belong to the level at which the prepared player stands.
  for (auto& strip : The<Assets>().Load<Taping>(Taping::KeyOf(39))->Strips) {
    player.Game().Press(place(strip.From));
    player.Game().Move(place(strip.To));
    player.Game().Release();
  }
  player.WaitFor("Start/Content");
  player.Wait(0.5s);
  visit.Picture("taped");
  player.Tap("Start/Content");
  player.Wait(2s);
  visit.Picture("drive");
  visit.BringTheRewardHome();
}

}  // namespace journeys
