/*
 * Visits to the town that check what a player sees there and can tap: bubbles, posters, signs with
 * somebody behind them, and a river that is dry or flows. Each test makes its Player from a
 * prepared name and waits for the town before it looks at anything. Targets and The<World> then
 * tell what stands in the scene, while GoTo brings a place into view before it is tapped or
 * pictured.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/town/population/characters/CharacterContainerView.h"
#include "game/ui/billboards/BillboardView.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

size_t CountMysteries() { return Target(MysteryBubble).FindAll().size(); }

// Gives one texture name for each billboard with this id, so the size tells how many there are and
// the names tell what they show. An id that no billboard has gives an empty vector.
std::vector<std::string> PostersOf(std::string_view id) {
  std::vector<std::string> posters;
  for (auto& view : The<World>().FindAll<ui::billboards::BillboardView>()) {
    if (view->Id == id) posters.push_back(view->MeshRenderers.at(0)->SharedMaterial()->MainTexture()->Name());
  }
  return posters;
}

void LetSomebodyStandBehind(Vec2 screenPoint) {
  Ray sight = Camera::Main()->ScreenToRay(screenPoint);
  auto person = The<World>().Find<town::population::CharacterContainerView>();
  // The agent goes off first, so that its navigation doesn't move the person away from the spot.
  person->NavAgent->SetEnabled(false);
  // The sight meets the ground where Origin.y + t * Direction.y is 0. From a height of 20 with a
  // Direction.y of -0.5, t is 40. The sight must not be level, as that would divide by zero.
  person->GetTransform().SetPosition(sight.At(-sight.Origin.y / sight.Direction.y));
}

}  // namespace

TEST(TownSights, BubblesPopUntilNoneAreLeftAndReturnInTime) {
  Player player("settler");
  WaitForTheTown(player);
  for (int taps = 0; taps < 5; ++taps) {
    EXPECT_EQ(CountMysteries(), 1u);
    TapMysteryBubble(player);
    // Asked before any time passes, while the sound can't be over yet.
    if (taps == 0) EXPECT_TRUE(The<Sounds>().IsPlaying("event:/Town/Pop"));
    player.Wait(0.6s);
    if (taps < 3) player.Picture(fmt::format("sights/bubble-{}", taps));
    player.Wait(2.4s);
  }
  EXPECT_EQ(CountMysteries(), 0u);
  EXPECT_EQ(player.Read("Hud/Coins"), "4875");

  // One frame that lasts 14400 seconds, which is four hours, and not four hours of frames.
  player.Game().Frame(4 * 3600);
  player.Wait(2s);
  EXPECT_EQ(CountMysteries(), 1u);
}

TEST(TownSights, PostersTakeTurnsAndAreasOpenTheirPages) {
  Player player("settler");
  WaitForTheTown(player);
  // The first games and the pigeon are in sight as the town opens.
  for (auto bubble : {"BubbleViewRobot", "BubbleViewGroceries", "BubbleViewRace", "PigeonPerch/Bird"})
    player.WaitFor(bubble);
  GoTo(player, {-10, 0, -10});
  player.Picture("sights/posters");
  auto posters = PostersOf("centre-poster");
  EXPECT_THAT(posters, testing::SizeIs(1));
  EXPECT_THAT(PostersOf("canal-poster"), testing::SizeIs(1));
  // The wait has to outlast the turn of one poster, since the name must differ from the one taken
  // above.
  player.Wait(9.2s);
  EXPECT_NE(PostersOf("centre-poster"), posters);

  GoTo(player, {-9, 0, 17});
  player.Picture("sights/building-site");
  EXPECT_TRUE(Target("BubbleViewIdea").FindAll().empty());

  GoTo(player, {12, 0, -14});
  player.WaitFor("GameMachineOff");
  player.Picture("sights/areas");
  player.Tap("[NeighboursPost]_collider");
  player.WaitFor(Text("Neighbours"));
}

TEST(TownSights, ATapOnASignIsNotMeantForWhoeverWalksBehindIt) {
  struct Case {
    const char* Sign;
    Vec3 Place;
    Target Opened;
  };
  for (auto& [sign, place, opened] : {Case{"BubbleViewLetter", {15, 0, -15}, Text("Neighbours")},
                                      {"BubbleViewEnergy", PigeonPerch, "PigeonOnboarding/Button"}}) {
    Player player("settler");
    WaitForTheTown(player);
    GoTo(player, place);
    player.WaitFor(sign);
    // The place on the screen depends on the camera, so it is taken after GoTo has come to rest at
    // the sign.
    Vec2 balloon = OnScreen(Target(sign + std::string("/Balloon")).FindAll().at(0)->GetTransform().Position());
    LetSomebodyStandBehind(balloon);
    player.Game().Tap(balloon);
    player.WaitFor(opened);
  }
}

TEST(TownSights, TheRiverFloodsOnItsLinkOnceItsEventIsFinished) {
  Player player("ferryman");
  WaitForTheTown(player);
  EXPECT_THAT(PostersOf("supermarket-poster"), testing::SizeIs(1));
  auto isDry = [] { return !Target("Environment/Riverbed").FindAll().empty(); };
  player.Host().SendDeepLink("solvarn://game/updateRiver");
  player.Wait(2s);
  EXPECT_TRUE(isDry());

  // Buying this card is what finishes the event. The river must still be dry afterwards, until the
  // link comes a second time.
  player.Host().SendDeepLink("solvarn://game/shopCard/402");
  player.Tap(Text("220").In("ShopCards/Buy"));
  WaitForTheTown(player);
  GoTo(player, {14, 0, 14});
  player.Picture("sights/river-dry");
  EXPECT_TRUE(isDry());

  player.Host().SendDeepLink("solvarn://game/updateRiver");
  player.WaitUntil("the river flows", [&] { return !isDry(); });
  player.WaitForTheGame();
  player.Wait(1s);
  player.Picture("sights/river-flowing");

  player.Restart();
  player.WaitForTheGame();
  EXPECT_FALSE(isDry());
}

}  // namespace journeys
