#include "game/analytics/older/LoadingAnalytics.h"

#include "engine/host/Application.h"
#include "engine/test/TestGame.h"
#include "game/host/older/NativeBridge.h"

namespace analytics {

TEST(LoadingAnalytics, TellsOfAStepThatTakesTooLongAndOfWhoDidNotWait) {
  TestGame game;
  std::vector<std::string> events;
  The<host::NativeBridge>().Open([&](const std::string& text) { events.push_back(ParseJson(text).at("message")); });

  New<LoadingAnalytics>("quick", 15)->Dispose();
  EXPECT_THAT(events, testing::ElementsAre("LoadingStart", "LoadingDone"));

  events.clear();
  auto slow = New<LoadingAnalytics>("slow", 2);
  game.Run(2.1f);
  The<Application>().End();
  slow->Dispose();
  EXPECT_THAT(events, testing::ElementsAre("LoadingStart", "LoadingThresholdAlert", "LoadingUserExit", "LoadingDone",
                                           "LoadingThresholdAlert"));
}

}  // namespace analytics
