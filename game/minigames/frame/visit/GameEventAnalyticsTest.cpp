/*
 * Sends four reports for a made-up event and compares their names, members and order with what the
 * host received.
 */
#include "game/minigames/frame/visit/GameEventAnalytics.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestBridge.h"
#include "game/unused/minigames/FakeEventState.h"

namespace minigames::frame {

TEST(GameEventAnalytics, EachReportSaysWhichEventAndLevelItIsAbout) {
  TestGame game;
  host::TestBridge host;
  GameEventAnalytics analytics(New<FakeEventState>("spring"));

  analytics.SendGameStart();
  analytics.SendGameFinish(true, "", "7");
  analytics.SendGameFinish(false, "30", "7");
  analytics.SendTargetReached(2);

  std::vector<std::string> reports;
  for (auto& message : host.Sent()) {
    // Parsed and written out again, so that the spacing of the sent text doesn't matter.
    reports.push_back(std::string(message["message"]) + ToText(ParseJson(std::string(message["json"]))));
  }
  // The first three reports carry both parts. The last has the event alone, with its own target_id
  // of 2 instead of the current 1.
  std::string event = R"("event_id":"spring","mini_game_id":"")", level = R"("current_level":"0","target_id":1)";
  EXPECT_THAT(reports,
              testing::ElementsAre(
                  fmt::format("seasonal_game_start{{{},{}}}", event, level),
                  fmt::format("seasonal_game_finish{{{},{},\"result\":true}}", event, level),
                  fmt::format(R"(seasonal_game_finish{{{},{},"result":false,"action_limit":"30","action_used":"7"}})",
                              event, level),
                  fmt::format("seasonal_target_reached{{{},\"target_id\":2}}", event)));
}

}  // namespace minigames::frame
