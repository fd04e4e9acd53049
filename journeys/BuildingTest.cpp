/*
 * Places, moves and sells decors in the town and checks that the ground, the camera and the
 * balance end up right. An edit runs from choosing a place, through a tap that puts the model
 * there as a preview, to Confirm, which asks the backend. Until then, going back or following a
 * link must return the decor to its old place. The tests compare world positions before and after,
 * and slow or break the map routes to see the states in between.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/core/input/InputUtils.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// Goes by the models' positions in the world, so previews count as well as confirmed decors.
int CountDecorsNear(Vec3 point) {
  return int(std::ranges::count_if(Target("Decors/AssetRoot").FindAll(), [&](auto& model) {
    return glm::distance(model->GetTransform().Position(), point) < 1.5f;
  }));
}

// Counts only active objects without children below Tiles, as parents that merely group others
// would inflate the number. The count is 0 while a place is being chosen and large again
// afterwards.
int CountTiles() {
  auto places = The<World>().FindAll<Transform>();
  return int(std::ranges::count_if(places, [](auto& place) {
    return place->Owner().IsActiveInScene() && place->ChildCount() == 0 && PathOf(place->Owner()).starts_with("Tiles/");
  }));
}

void BuyAnyDecor(Player& player) {
  player.WaitFor("Hud/Player");
  for (auto button : {"DevPurchase/Open", "DevPurchase/Decor", "DevPurchase/Close"}) player.Tap(button);
}

}  // namespace

TEST(Building, ABoughtDecorIsPlacedDraggedAndConfirmedAndTheGroundRegrows) {
  Player player("builder");
  BuyAnyDecor(player);
  player.WaitFor(Text("Choose a place"));
  EXPECT_EQ(CountTiles(), 0);
  player.Wait(1s);
  player.Picture("building/choose-a-place");

  Vec3 taken = CellAt({0, 0}, {11.7f, 11.7f}), first = CellAt({0, 0}, {22, 22}), second = CellAt({0, 0}, {27, 27});
  GoTo(player, taken);
  TapGround(player, taken);
  EXPECT_TRUE(player.SeesNow("Footprints/Footprint"));
  EXPECT_FALSE(player.SeesNow("MapEditing/Confirm"));
  player.Picture("building/refused");

  GoTo(player, first);
  TapGround(player, first);
  player.WaitFor("MapEditing/Confirm");
  Vec3 camera = Camera::Main()->GetTransform().Position();
  // Starts slightly above the ground so that the finger lands on the model. The camera is compared
  // right after, because a drag that begins on the decor must move the decor and not the view.
  Slide(player, OnScreen(first + Vec3(0, 0.3f, 0)), OnScreen(second));
  EXPECT_LT(glm::distance(Camera::Main()->GetTransform().Position(), camera), 0.01f);
  player.Wait(1s);
  player.Picture("building/placed");

  player.Tap("MapEditing/Confirm");
  player.WaitFor("MapEditing/Waiting");
  player.WaitFor("Hud/Player");
  player.Picture("building/built");
  EXPECT_GT(CountTiles(), 300);
  // None at the first place and one at the second: the drag moved the model and left no copy
  // behind.
  EXPECT_EQ(CountDecorsNear(first), 0);
  EXPECT_EQ(CountDecorsNear(second), 1);
}

TEST(Building, ALongPressMovesADecorToAnotherDistrictWhoseBadgeFills) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  Vec3 home = GroundOf("bakery"), free = CellAt({0, -1}, {9.5f, 28.5f});
  GoTo(player, home);

  // By its roof.
  player.Game().Press(OnScreen(home + Vec3(0, 3.3f, 0)));
  // Long enough for the marker to appear but too short to finish the press, which goes on until
  // the hint is shown. The finger is lifted only after that.
  player.Wait(0.55s);
  EXPECT_TRUE(player.SeesNow("PressMarker/Marker"));
  player.Picture("building/long-press");
  player.WaitFor(Text("Choose a place"));
  player.Game().Release();
  player.Wait(1s);

  // Still in the bakery's own district, which brings a plain question. The later tap in a
  // neighbouring district must bring the other text.
  TapGround(player, CellAt({0, 0}, {3, 4}));
  player.WaitFor(Text("Move it here?"));
  player.Wait(1s);
  player.Picture("building/within-its-district");

  GoTo(player, free);
  TapGround(player, free);
  EXPECT_LT(glm::distance(GroundOf("bakery"), free), 1);
  player.WaitFor(Text("It belongs here!"));
  player.Wait(1s);
  player.Picture("building/another-district");

  // Delays the answer so that the button's sound and the dots can be checked before the badge
  // replaces them.
  player.Servers().Break({.Route = "v1/map/items/*", .How = Fault::Kind::Slow, .Seconds = 1});
  player.Tap("MapEditing/Confirm");
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/Town/TapButtonOk")) << "though the button has made way for dots";
  player.Wait(0.4s);
  player.Picture("building/waiting");
  player.WaitFor("DistrictProgress/Badge");
  player.Wait(1s);
  player.Picture("building/badge");
  player.WaitFor("Hud/Player");
  EXPECT_GT(CountTiles(), 1000);

  Vec3 moved = GroundOf("bakery");
  player.Restart(24h);
  player.WaitFor("Hud/Player");
  // Exact equality after a day and a restart: the place comes from what was saved, not from the
  // running scene.
  EXPECT_EQ(GroundOf("bakery"), moved);
}

TEST(Building, OneGetsAboutThoughTheDecorThatIsMovedLiesUnderTheFinger) {
  Player player("settler");
  OpenCard(player, "windmill");
  player.Tap("MapItem/Move");
  player.WaitFor(Text("Choose a place"));
  player.Wait(1s);
  for (int way = 0; way < 2; ++way) {
    Vec2 middle = Vec2(The<Screen>().Size()) / 2.0f;
    Ray ray = Camera::Main()->ScreenToRay(middle * Vec2(1, 0.45f));
    // Where the ray meets the ground at height 0. From a height of 20 with a downward direction of
    // -0.5, the factor is 40, and 20 - 40 * 0.5 gives 0.
    Vec3 below = ray.At(-ray.Origin.y / ray.Direction.y);
    GoTo(player, below);
    // The point started well away from the middle and must now be near it, so the view has moved
    // although the decor was in the way. The second round repeats this from the new view.
    EXPECT_LT(glm::distance(OnScreen(below), middle), 20);
  }

  GoTo(player, GroundOf("windmill"));
  Vec3 home = GroundOf("windmill");
  float height = Camera::Main()->GetTransform().Position().y;
  Vec2 roof = OnScreen(home + Vec3(0, 3, 0)), beside = roof + Vec2(60, 0);
  // One finger rests on the roof for a moment before the other joins, so the gesture begins like a
  // drag of the decor. It must still become a pinch and leave the windmill where it is.
  player.Game().Press(roof);
  player.Wait(0.05s);
  player.Game().Press(beside, 1);
  // The fingers start 60 apart and each moves 2 outwards per frame. After 30 frames they are 180
  // apart, three times as far, which has to bring the camera below 80% of its height.
  for (int frame = 0; frame < 30; ++frame) {
    player.Game().Move(roof -= Vec2(2, 0));
    player.Game().Move(beside += Vec2(2, 0), 1);
  }
  for (int finger : {0, 1}) player.Game().Release(finger);
  EXPECT_LT(Camera::Main()->GetTransform().Position().y, height * 0.8f);
  EXPECT_EQ(GroundOf("windmill"), home);
  player.Picture("building/pinched");
}

TEST(Building, APlaceIsBroughtUpBeforeThePanelGrowsOverIt) {
  Player player("settler");
  OpenCard(player, "street-clock");
  player.Tap("MapItem/Move");
  player.WaitFor(Text("Choose a place"));
  player.Wait(1s);
  Vec3 place = CellAt({0, 0}, {26, 26});
  GoTo(player, place);
  Vec2 middle = OnScreen(place), low(middle.x, 180);
  // Drags the view until the place is at height 180 on the screen. Both ends are shifted by 150,
  // so the finger doesn't start on the place itself: from a middle of 400 it goes from 550 to 330,
  // which is the same 220.
  Slide(player, middle + Vec2(0, 150), low + Vec2(0, 150));

  TapGround(player, place);
  player.WaitFor("MapEditing/Confirm");
  // With the view as it is now, the panel covers the place. A second later the decor must be clear
  // of it, so the view has to have moved.
  EXPECT_TRUE(core::InputUtils::IsPointerOverUi(OnScreen(place)));
  player.Wait(1s);
  EXPECT_FALSE(core::InputUtils::IsPointerOverUi(OnScreen(GroundOf("street-clock"))));
  player.Picture("building/above-the-panel");

  // Nothing on the screen is free while the backend is asked.
  player.Servers().Break({.Route = "*", .How = Fault::Kind::Slow, .Seconds = 1});
  // Worked out in advance, so that the tap on Confirm follows the one on the ground without
  // another search for the button.
  Vec2 confirm = ReachFor(*Target("MapEditing/Confirm").FindAll().at(0)).Point.value();
  Vec3 view = Camera::Main()->GetTransform().Position();
  TapGround(player, CellAt({0, 0}, {22, 22}));
  player.Game().Tap(confirm);
  player.WaitFor("Hud/Player");
  EXPECT_EQ(Camera::Main()->GetTransform().Position(), view);
}

TEST(Building, ARefusedPlaceFlashesAndBackRestoresTheDecor) {
  Player player("settler", {.Language = "kk", .Screen = {320, 568}});
  OpenCard(player, "town-hall");
  Vec3 home = GroundOf("town-hall");
  player.Picture("building/card-small");
  player.Tap("MapItem/Move");
  player.WaitFor("MapEditing/PickPlace");

  Vec3 taken = CellAt({0, 0}, {11.8f, 7});
  GoTo(player, taken);
  TapGround(player, taken);
  EXPECT_TRUE(player.SeesNow("Footprints/Footprint"));
  // A refusal shows only the footprint, which goes away by itself. The decor doesn't leave its
  // place.
  EXPECT_EQ(GroundOf("town-hall"), home);
  player.Picture("building/refused-small");
  player.WaitUntilGone("Footprints/Footprint");

  Vec3 free = CellAt({0, -1}, {9.5f, 28.5f});
  GoTo(player, free);
  TapGround(player, free);
  player.Wait(1s);
  EXPECT_NE(GroundOf("town-hall"), home);
  player.Picture("building/confirm-small");

  player.Tap("BackButton/Button");
  player.WaitFor("MapItem/Move");
  EXPECT_EQ(GroundOf("town-hall"), home);
  // The preview existed only in the game: without Confirm, the backend must not have heard of the
  // move.
  EXPECT_EQ(player.Servers().Requests().Count("/moving"), 0);
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Player");
}

TEST(Building, ALinkInTheMidstOfAnEditTakesItBackAndLeavesTheTownUsable) {
  Player player("settler");
  OpenCard(player, "bakery");
  Vec3 home = GroundOf("bakery");
  player.Tap("MapItem/Move");
  player.WaitFor(Text("Choose a place"));
  player.Wait(1s);
  TapGround(player, CellAt({0, 0}, {3, 4}));
  player.WaitFor(Text("Move it here?"));

  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.LeaveFor(1min);
  player.WaitFor("Profile/Name");
  // Leaving the edit through the link counts as cancelling it: the bakery is back and so are the
  // tiles that were hidden meanwhile.
  EXPECT_EQ(GroundOf("bakery"), home);
  EXPECT_GT(CountTiles(), 1000);

  player.Drag("Profile/Career", {0, -500});
  player.WaitFor("MapItem/Move");
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Player");
}

TEST(Building, ADecorIsSoldFromItsCardForItsRefund) {
  Player player("settler");
  OpenCard(player, "bakery");
  int coins = Owned(player, "Coins");
  EXPECT_EQ(player.Read("MapItem/Card/Name"), "Bakery");
  player.Picture("building/card");

  player.Tap("MapItem/Bin");
  // Read before the sale, as the panel is gone afterwards. It must be above zero, or the
  // comparison of the coins would hold even if nothing were paid.
  int refund = std::stoi(player.Read("MapItem/Sell/Refund"));
  player.Picture("building/sell");
  player.Servers().Break({.Route = "v1/map/items/*", .How = Fault::Kind::Slow, .Seconds = 1});
  player.Tap("MapItem/Sell");
  player.WaitFor("MapItem/Waiting");
  player.WaitUntilGone("Decors/bakery");
  player.WaitFor("Hud/Player");
  player.Picture("building/sold");
  EXPECT_GT(refund, 0);
  EXPECT_EQ(Owned(player, "Coins"), coins + refund);
}

TEST(Building, WithAFailingBackendTheDecorStaysAndNothingIsRefunded) {
  Player player("settler", {.Language = "ru", .Screen = {1280, 720}});
  OpenCard(player, "bakery");
  player.Tap("MapItem/Bin");
  player.WaitFor("MapItem/Sell");
  player.Wait(1s);
  player.Picture("building/sell-wide");

  player.Servers().Break({.Route = "v1/map/items/*", .How = Fault::Kind::Error});
  // Announced before the tap that causes it, since the failure is part of this test.
  player.ExpectError("failed with code 500");
  player.Tap("MapItem/Sell");
  player.WaitFor("Host/Error");
  // The servers have to work again before the button is tapped, or the next attempt would run into
  // the same fault.
  player.Servers().Repair();
  player.Tap("Host/Error/Button");
  player.WaitFor("Hud/Player");
  GoTo(player, GroundOf("bakery"));
  EXPECT_TRUE(player.Sees("Decors/bakery"));
  // The settler's balance from the start, so the failed sale has paid nothing.
  EXPECT_EQ(Owned(player, "Coins"), 4800);
}

}  // namespace journeys
