/*
 * Plays levels through the analytics module and reads the messages that arrive at the host's test
 * bridge. The game's clock supplies the play time, and the state of the energy decides what a
 * start is said to cost.
 */
#include "game/minigames/frame/reports/Analytics.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestBridge.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"

namespace minigames::frame {

namespace {

// What is told beside the event's name.
Json LastReport(const host::TestBridge& host) { return ParseJson(std::string(host.Sent().back()["json"])); }

}  // namespace

TEST(ArcadeAnalytics, ALevelIsReportedOnceWhenItStartsAndOnceWhenItEnds) {
  TestGame game;
  host::TestBridge host;
  auto& levels = The<Analytics>();

  levels.StartLevel("tunario", 7);
  EXPECT_EQ(host.Sent().back()["message"], "mini_game_started");
  Json start = LastReport(host);
  EXPECT_EQ(start["level"], 7);
  EXPECT_EQ(start["action_points_spent"], 1);
  EXPECT_THAT(std::string(start["mini_game_session_id"]), testing::MatchesRegex("[a-z0-9]{32}"));

  game.Run(12.5f);
  levels.FinishLevel(true);
  EXPECT_EQ(host.Sent().back()["message"], "mini_game_success");
  EXPECT_NEAR(double(LastReport(host)["play_time_sec"]), 12.5, 0.05);

  // Announced before the call that logs it: the first finish has closed the session.
  game.ExpectError("Session not started yet!");
  levels.FinishLevel(true);
  // The start and the success, with nothing added by the second finish.
  EXPECT_EQ(host.Sent().size(), 2);
}

TEST(ArcadeAnalytics, MatchThreeAddsItsMovesAndBoosters) {
  TestGame game;
  host::TestBridge host;
  // Has to be set before the level starts, as the cost is fixed then: 0 instead of 1.
  The<MiniGameInitializer>().IsEnergyInfinite->Set(true);
  auto& levels = The<Analytics>();

  levels.StartMatch3Level(3, 20);
  EXPECT_EQ(LastReport(host)["moves_cnt"], 20);
  EXPECT_EQ(LastReport(host)["action_points_spent"], 0);

  using enum data::Match3BoosterType;
  levels.FinishMatch3Level(false, {.MovesCount = 20, .MovesLeft = 7, .BonusesSpent = {{Eraser, 2}, {Hook, 1}}});
  // 20 moves less the 7 that are left.
  EXPECT_EQ(LastReport(host)["moves_spent"], 13);
  EXPECT_EQ(LastReport(host)["bonuses_spent"], "[Eraser, 2] [Hook, 1] ");
}

}  // namespace minigames::frame
