/*
 * Slows down or breaks the answers behind map edits and checks that what the player has done
 * meanwhile still holds. The pattern is the same throughout: set a fault for one route, begin a
 * purchase, sale or move, go elsewhere or take it back, then wait until the late answer must have
 * come and look at the screen again. The order matters, since a fault set too early would be used
 * up by another request. One test looks at the ground instead, comparing tiles with the buildings
 * that stand on them.
 */
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ModelBatch.h"
#include "engine/scene/World.h"
#include "game/town/map/decors/units/DecorContainerView.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Sight.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

using testing::IsEmpty;

constexpr int CherryTree = 103, Taxi = 402;
constexpr auto ModelFiles = "catalogs/{id}/{version}/templates/*";

struct Footprint {
  std::string Name;
  Vec2 Middle, Size;
};

// The second size in the facts is the depth on the ground, so it is compared with the scene's z
// and not with its height.
Vec2 SizeOf(const std::string& key) {
  auto facts = Json::parse(ReadFile(MadeFolder() / "facts" / (key + ".json")));
  return {float(facts["sizeX"]), float(facts["sizeY"])};
}

// What stands in the scene.
std::vector<Footprint> Standing() {
  std::vector<Footprint> all;
  for (auto& decor : The<World>().FindAll<town::map::DecorContainerView>()) {
    std::string name = decor->Owner().Name();
    if (!decor->Owner().IsActiveInScene()) continue;
    Vec3 at = decor->GetTransform().Position();
    Vec2 size{1, 1};
    for (std::string folder : {"buildings/", ""}) {
      if (std::filesystem::exists(MadeFolder() / "facts" / (folder + name + ".json"))) size = SizeOf(folder + name);
    }
    all.push_back({name, {at.x, at.z}, size});
  }
  return all;
}

// Tiles whose anchor cell lies under a building.
std::vector<std::string> TilesUnderBuildings() {
  std::vector<std::string> found;
  auto decors = Standing();
  for (auto& district : The<World>().FindAll<ModelBatch>()) {
    if (!PathOf(district->Owner()).starts_with("Tiles/")) continue;
    for (int i = 0; i < district->GetTransform().ChildCount(); ++i) {
      auto& tile = district->GetTransform().Child(i);
      if (!tile.Owner().IsActiveInScene()) continue;
      // A tile's position is a corner of its anchor cell, and half a unit on each axis leads to
      // the cell's middle.
      Vec2 cell{tile.Position().x - 0.5f, tile.Position().z + 0.5f};
      for (auto& decor : decors) {
        Vec2 away = glm::abs(cell - decor.Middle);
        // The 0.1 keeps cells at the very edge from counting. With a building two wide and its
        // middle at 4, a cell at 3.5 is 0.5 away, less than 0.9, and lies under it, while one at
        // 5.5 is 1.5 away and doesn't.
        if (away.x < decor.Size.x / 2 - 0.1f && away.y < decor.Size.y / 2 - 0.1f)
          found.push_back(tile.Owner().Name() + " under " + decor.Name);
      }
    }
  }
  return found;
}

// Brings the building into view first, as the finger needs a place on the screen. It presses one
// unit above the ground, where the model is, and holds long enough to begin a move.
void HoldDecor(Player& player, const std::string& name) {
  GoTo(player, GroundOf(name));
  player.Game().Press(OnScreen(GroundOf(name) + Vec3(0, 1, 0)));
  player.Wait(1.3s);
  player.Game().Release();
}

}  // namespace

TEST(LateMap, ABuildingWhoseModelCannotBeFetchedIsBoughtAtTheNextTry) {
  Player player("new");
  OpenOffer(player, CherryTree);
  player.Servers().Break({.Route = ModelFiles});
  player.Tap("ShopCards/Buy");
  player.WaitFor("FailureNote/Paper/Words");
  player.Picture("late/no-model");
  // The failed fetch was meant to happen, so its errors are taken out before the second try.
  player.Game().TakeErrors();
  player.Servers().Repair();
  player.Tap("ShopCards/Buy");
  player.WaitFor("MapEditing/PickPlace");
}

TEST(LateMap, WhoLeavesWhileAModelIsOnItsWayIsLeftInPeace) {
  Player player("new");
  OpenOffer(player, CherryTree);
  player.Servers().Break({.Route = ModelFiles, .How = Fault::Kind::Slow, .Seconds = 12, .Times = 1});
  player.Tap("ShopCards/Buy");
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.Picture("late/slow-model");
  player.Tap("BackButton/Button");
  player.Tap("Hud/Missions/Button");
  player.WaitFor("Missions/Daily");
  // Longer than the 12 seconds of the slow answer, so the model has arrived by now and must not
  // pull the player out of the missions.
  player.Wait(13s);
  EXPECT_TRUE(player.SeesNow("Missions/Daily"));
}

TEST(LateMap, WhoLooksAtThePageOnCoinsWhileAModelIsOnItsWayStillBuysIt) {
  Player player("new");
  OpenOffer(player, CherryTree);
  player.Servers().Break({.Route = ModelFiles, .How = Fault::Kind::Slow, .Seconds = 8, .Times = 1});
  player.Tap("ShopCards/Buy");
  player.Tap("Slide/Resources");
  player.Tap(Text("Go back"));
  // Unlike leaving with the back button, a look at the coins and back doesn't give up the
  // purchase, so the edit still opens when the model comes.
  player.WaitFor("MapEditing/PickPlace");
}

TEST(LateMap, ALinkThatLeadsAwayFromASaleShowsWhatThePlayerStillWaitsFor) {
  Player player("settler");
  OpenCard(player, "ice-cream");
  player.Tap("MapItem/Bin");
  player.Servers().Break({.Route = "v1/map/*", .How = Fault::Kind::Slow, .Seconds = 8, .Times = 1});
  player.Tap("MapItem/Sell");
  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.WaitFor("Profile/Name");
  player.Wait(1s);
  // The sale is still under way behind the profile, so the wait sign stays until the answer comes,
  // and then it goes without closing the profile.
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.WaitUntil("it is sold", [] { return Target("Decors/ice-cream").FindAll().empty(); });
  player.Wait(2s);
  EXPECT_TRUE(player.SeesNow("Profile/Name"));
  EXPECT_FALSE(player.SeesNow("WaitSign/Disc"));
}

TEST(LateMap, ALinkThatLeadsAwayFromAMoveKeepsItsScreen) {
  // Either of these two answers can be the late one after a move is confirmed, and each gets its
  // own player so that the bakery starts from the same place.
  for (std::string answer : {"v1/map/items/*", "v1/map/districts/construction-completions"}) {
    SCOPED_TRACE(answer);
    Player player("settler");
    player.WaitFor("Hud/Player");
    HoldDecor(player, "bakery");
    player.WaitFor("MapEditing/PickPlace");
    player.Wait(1s);
    TapGround(player, CellAt({0, 0}, {3, 4}));
    player.WaitFor("MapEditing/Confirm");
    player.Wait(1s);
    player.Servers().Break({.Route = answer, .How = Fault::Kind::Slow, .Seconds = 6, .Times = 1});
    player.Tap("MapEditing/Confirm");
    player.Wait(1s);
    player.Host().SendDeepLink("solvarn://game/userScreen");
    player.WaitFor("Profile/Name");
    // Twice the delay of six seconds, so that whatever follows the late answer has had its chance
    // to change the screen.
    player.Wait(12s);
    EXPECT_TRUE(player.SeesNow("Profile/Name"));
  }
}

TEST(LateMap, ALinkThatComesWhileANewTaxiIsShownKeepsItsScreen) {
  Player player("new");
  OpenOffer(player, Taxi);
  player.Tap("ShopCards/Buy");
  player.WaitUntil("the taxi drives", [] { return !Target("Vehicles/taxi").FindAll().empty(); });
  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.WaitFor("Profile/Name");
  // Time for the showing of the taxi to end, which must not take the profile away.
  player.Wait(5s);
  EXPECT_TRUE(player.SeesNow("Profile/Name"));
}

TEST(LateMap, AMoveBeginsAtOnceThoughTheShopIsSlow) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  auto slowDown = [&] {
    player.Servers().Break({.Route = "v2/shop/items", .How = Fault::Kind::Slow, .Seconds = 6, .Times = 1});
  };
  // After two seconds the edit must be open although the shop needs six, so it can't have waited
  // for it. Once it is taken back, six more seconds let the answer come, and that must not open
  // the edit again.
  auto takeBackAtOnce = [&] {
    player.Wait(2s);
    EXPECT_TRUE(player.SeesNow("MapEditing/PickPlace"));
    player.Tap("BackButton/Button");
    player.Wait(6s);
    EXPECT_FALSE(player.SeesNow("MapEditing/PickPlace")) << "The answer has begun another edit";
  };
  slowDown();
  HoldDecor(player, "bakery");
  takeBackAtOnce();
  // The same once more by way of the building's card. The fault is set only after the card is
  // open, because it holds for a single request.
  OpenCard(player, "bakery");
  slowDown();
  player.Tap("MapItem/Move");
  takeBackAtOnce();
}

TEST(LateMap, AnEditThatIsTakenBackLeavesTheGroundAsItBelongs) {
  Player player("settler");
  OpenCard(player, "ice-cream");
  EXPECT_THAT(TilesUnderBuildings(), IsEmpty());
  player.Tap("MapItem/Bin");
  // The answer that completes the sale's construction is held back for 25 seconds, so it arrives
  // while the bakery is lifted and placed elsewhere.
  player.Servers().Break(
      {.Route = "v1/map/districts/construction-completions", .How = Fault::Kind::Slow, .Seconds = 25, .Times = 1});
  player.Tap("MapItem/Sell");
  player.WaitUntilGone("Decors/ice-cream");
  player.WaitFor("Hud/Player");
  HoldDecor(player, "bakery");
  player.WaitFor("MapEditing/PickPlace");
  player.Wait(1s);
  TapGround(player, CellAt({0, 0}, {3, 4}));
  // The late answer comes during this wait, with the edit still open. Taking the edit back
  // afterwards must leave no tile under a building, neither where the bakery returns to nor
  // elsewhere.
  player.Wait(25s);
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  player.Picture("late/ground");
  EXPECT_THAT(TilesUnderBuildings(), IsEmpty());
}

}  // namespace journeys
