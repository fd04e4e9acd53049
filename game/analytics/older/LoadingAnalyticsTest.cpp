/*
 * Checks, by the names that reach the bridge, which events a quick and a slow step send, and in
 * which order.
 */
#include "game/analytics/older/LoadingAnalytics.h"

#include "engine/host/Application.h"
#include "engine/test/TestGame.h"
#include "game/host/test/TestBridge.h"

namespace analytics {

using testing::_;

TEST(LoadingAnalytics, TellsOfAStepThatTakesTooLongAndOfWhoDidNotWait) {
  TestGame game;
  host::TestBridge host;
  auto events = [&] {
    std::vector<std::string> names;
    for (auto& message : host.Sent()) names.push_back(message["message"]);
    return names;
  };

  // Disposed at once, far from its 15 seconds, so no alert comes.
  New<LoadingAnalytics>("quick", 15)->Dispose();
  EXPECT_THAT(events(), testing::ElementsAre("LoadingStart", "LoadingDone"));

  auto slow = New<LoadingAnalytics>("slow", 2);
  game.Run(2.1f);
  The<Application>().End();
  slow->Dispose();
  // `_` stands for the quick step's events. The alert comes twice: from the timer at 2 seconds,
  // and on disposal, as 2.1 is over 2.
  EXPECT_THAT(events(), testing::ElementsAre(_, _, "LoadingStart", "LoadingThresholdAlert", "LoadingUserExit",
                                             "LoadingDone", "LoadingThresholdAlert"));
}

}  // namespace analytics
