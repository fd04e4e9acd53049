#include "game/analytics/test/RecordedAnalytics.h"
#include "game/legacy/merge/Merge2MiniGameEntity.h"
#include "journeys/player/MergeGame.h"

namespace journeys {

// It plays as it does for the present town, and tells the host of the older one how things feel.
TEST(Merge, TheOlderTownsPlayerVisitsItAndReturns) {
  Player player("builder", {.IsRegionMap = true});
  player.Servers().Change(ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 971, "Current": 20}]}})"));
  player.WaitForTheGame();
  // The camera is still on its way to the town.
  player.Wait(4s);
  auto isOff = New<Property<bool>>(false);
  bool hasLeft = false;
  auto visit = New<legacy::Merge2MiniGameEntity>({
      .TallyxAnalytics = New<analytics::RecordedAnalytics>(),
      .GetFeatureToggle = [isOff](auto&) { return isOff; },
      .UseNativeErrorScreen = isOff,
      .QuitGame = [&] { hasLeft = true; },
  });
  WaitForTheMergeGame(player);
  player.Picture("merge/older-town");
  player.Tap("TutorialSkip");
  player.Wait(3s);
  EXPECT_FALSE(player.SeesNow("Stage/Quest")) << "The older town has no page for it";
  player.Tap("Stage/Close");
  player.WaitUntil("the player has left", [&] { return hasLeft; });
  EXPECT_TRUE(visit->IsDisposed());
  EXPECT_THAT(player.Messages().With("merge_game_end"), testing::SizeIs(1));
}

}  // namespace journeys
