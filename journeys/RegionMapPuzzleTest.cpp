/*
 * Plays the puzzle season: people on the map are asked until one gives the missing piece, and the
 * finished picture is paid, kept and shown again. FindAsked reads from the bubbles who can be
 * asked, and Ask brings the camera to one of them and taps over their head. SeasonOf gets the
 * season's id from the backend, which the tests need to enter seasonal states directly. The second
 * test goes from the season's closing screens to the collection.
 */
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/legacy/bubbles/CharacterBubbleTarget.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/ui/bubbles/BubbleView.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

using legacy::CharacterBubbleTarget;
using legacy::FocusControl;
using legacy::SeasonalShowState;

// Those who have a question mark over their heads.
std::vector<Ref<CharacterBubbleTarget>> FindAsked() {
  std::vector<Ref<CharacterBubbleTarget>> people;
  for (auto& bubble : The<World>().FindAll<ui::bubbles::BubbleView>()) {
    auto& target = bubble->SceneConstraint->Target();
    // A bubble may have no target, and the next line reads through it, so such a bubble is skipped
    // along with those of other kinds.
    if (bubble->Key() != "BubbleViewMystery" || !target) continue;
    people.push_back(target->Owner().GetComponent<CharacterBubbleTarget>());
  }
  return people;
}

// They walk on, so a finger has to follow them.
void Ask(Player& player, const Ref<CharacterBubbleTarget>& person) {
  The<FocusControl>().FocusOnSpot(person, 240, 0.3f, {6, 0, 6});
  player.Wait(600ms);
  // The position is read only after the wait, since the person has walked on meanwhile. The tap
  // goes 3 units above them, where the bubble is.
  auto bubble = person->GetTransform().Position() + Vec3(0, 3, 0);
  // This taps a point on the screen and not a named target, because the bubbles share one key and
  // a name couldn't tell them apart.
  player.Game().Tap(Vec2(Camera::Main()->WorldToScreen(bubble)));
  player.Frame();
}

std::string SeasonOf(Player& player, std::string_view landing) {
  Json list = player.Servers().AskAsPlayer(HttpMethod::Get, "v1/seasonal-events/main");
  for (auto& season : list["events"]) {
    // The first season with this landing wins. If there is none, the result is an empty string and
    // not an error.
    if (season["landingId"] == landing) return season["seasonalBusinessId"];
  }
  return {};
}

}  // namespace

TEST(RegionMapPuzzle, TheNinthPieceMakesAPictureThatIsPaidOnceAndKept) {
  Player player("collector", {.IsRegionMap = true});
  // Otherwise some of them carry presents.
  player.Servers().Change({{"Experiments", {{"Toggles", {{"tovnik-reward-bubbles", false}}}}}});
  WaitForTheRegionMap(player);
  player.WaitFor("PuzzleTutorial/Primary");
  player.Wait(1s);
  player.Picture("region-map/puzzle-tutorial");
  player.Tap("PuzzleTutorial/Primary");
  player.WaitUntil("somebody knows something", [] { return FindAsked().size() >= 3; });
  player.Wait(1s);
  player.Picture("region-map/puzzle-search");

  int before = Owned(player, "Coins");
  // Ends with the first guess that changes the coins, or after twelve. If the third person has the
  // piece, the taps 0, 1 and 2 are made and pictured. Should nobody have it, the check after the
  // loop fails.
  for (int tap = 0; tap < 12 && Owned(player, "Coins") == before; ++tap) {
    // The last one to be asked is the one who was first to get a bubble.
    Ask(player, FindAsked().back());
    player.Wait(300ms);
    player.Picture(fmt::format("region-map/puzzle-guess-{}", tap));
  }
  EXPECT_EQ(Owned(player, "Coins"), before + 100);
  player.Wait(700ms);
  player.Picture("region-map/puzzle-found");
  player.WaitFor("Story/Buttons/Collect");
  player.Wait(200ms);
  player.Picture("region-map/puzzle-falls");
  player.Wait(3s);
  player.Picture("region-map/puzzle-complete");
  player.Tap("Story/Buttons/Collect");
  player.Wait(3s);
  player.Picture("region-map/puzzle-reward");
  WaitForState(player, "main_screen_idle");

  player.Restart(1h);
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  // An hour and a restart later the sum is the same, so the picture has been paid just once.
  EXPECT_EQ(Owned(player, "Coins"), before + 100);
  player.Tap("MainMenu/User/Face");
  player.WaitFor("UserMenu/Levels");
  player.Drag("UserMenu/Stats", {0, 330});
  player.WaitFor("Collections/OwnedStory");
  player.Wait(1s);
  player.Picture("region-map/puzzle-kept");
  player.Tap("Collections/OwnedStory");
  player.WaitFor("Story/Buttons/Ended");
  player.Wait(1s);
  player.Picture("region-map/puzzle-again");
  player.Tap("Story/Buttons/Ended");
  player.WaitFor("Collections/OwnedStory");
  player.Wait(1500ms);
  player.Picture("region-map/puzzle-back");
  player.Tap("UserMenu/Close");
  WaitForState(player, "main_screen_idle");

  // The next one is still a question, and nothing is paid or shown a second time.
  SeasonalShowState::EnterToState("puzzle_story", SeasonOf(player, "puzzle_story"));
  player.WaitFor("PuzzleLanding/StoryOnTheWay");
  player.Wait(2s);
  WaitForState(player, "seasonal_idle");
  player.Picture("region-map/puzzle-landing");
  player.Tap("PuzzleLanding/StoryOnTheWay");
  player.WaitFor("Story/Buttons/Next");
  player.Wait(1s);
  player.Picture("region-map/puzzle-empty");
  player.Tap("Story/Buttons/Next");
  WaitForState(player, "main_screen_idle");
}

TEST(RegionMapPuzzle, TheEndsOfTheSeasonLeadToWhatWasFound) {
  Player player("collector", {.Language = "ru", .Screen = {320, 568}, .IsRegionMap = true});
  // Set before the town is awaited, so that the player arrives with a finished picture to be led
  // to.
  player.Servers().Change({{"Landings", {{"Standings", {{"puzzle_story", {{"Count", 12}, {"Finished", 1}}}}}}}});
  WaitForTheRegionMap(player);
  player.Tap("PuzzleTutorial/Primary");
  auto season = SeasonOf(player, "puzzle_story");
  // Both endings take the same way, from the card to the collection and back to the town. The name
  // makes two pictures: "puzzle-won" gives "region-map/puzzle-won" and
  // "region-map/puzzle-won-pictures". It ends on the main screen, where the next ending is
  // entered.
  auto follow = [&](const std::string& picture) {
    player.WaitFor("Page/Content/Card/Primary");
    player.Wait(1s);
    player.Picture("region-map/" + picture);
    player.Tap("Page/Content/Card/Primary");
    player.WaitFor("Collections/OwnedStory");
    player.Wait(1s);
    player.Picture("region-map/" + picture + "-pictures");
    player.Tap("UserMenu/Close");
    WaitForState(player, "main_screen_idle");
  };
  WaitForState(player, "main_screen_idle");
  legacy::MainToSeasonalCloseEventState::EnterToState("puzzle_story", season);
  follow("puzzle-won");
  legacy::MainToSeasonalElapsedEventState::EnterToState("puzzle_story", season);
  follow("puzzle-over");
}

}  // namespace journeys
