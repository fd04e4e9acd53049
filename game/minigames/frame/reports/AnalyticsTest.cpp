#include "game/minigames/frame/reports/Analytics.h"

#include "engine/test/TestGame.h"
#include "game/host/older/NativeBridge.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"

namespace minigames::frame {

TEST(ArcadeAnalytics, ALevelIsReportedOnceWhenItStartsAndOnceWhenItEnds) {
  TestGame game;
  std::vector<std::pair<std::string, Json>> reports;
  The<host::NativeBridge>().Open([&](const std::string& text) {
    Json message = ParseJson(text);
    reports.emplace_back(message["message"], ParseJson(std::string(message["json"])));
  });
  auto& levels = The<Analytics>();

  levels.StartLevel("tunario", 7);
  auto& [started, start] = reports.at(0);
  EXPECT_EQ(started, "mini_game_started");
  EXPECT_EQ(start["level"], 7);
  EXPECT_EQ(start["action_points_spent"], 1);
  EXPECT_THAT(std::string(start["mini_game_session_id"]), testing::MatchesRegex("[a-z0-9]{32}"));

  game.Run(12.5f);
  levels.FinishLevel(true);
  auto& [ended, end] = reports.at(1);
  EXPECT_EQ(ended, "mini_game_success");
  EXPECT_NEAR(double(end["play_time_sec"]), 12.5, 0.05);

  game.ExpectError("Session not started yet!");
  levels.FinishLevel(true);
  EXPECT_EQ(reports.size(), 2);
}

TEST(ArcadeAnalytics, MatchThreeAddsItsMovesAndBoosters) {
  TestGame game;
  std::vector<Json> reports;
  The<host::NativeBridge>().Open(
      [&](const std::string& text) { reports.push_back(ParseJson(std::string(ParseJson(text)["json"]))); });
  The<MiniGameInitializer>().IsEnergyInfinite->Set(true);
  auto& levels = The<Analytics>();

  levels.StartMatch3Level(3, 20);
  EXPECT_EQ(reports.back()["moves_cnt"], 20);
  EXPECT_EQ(reports.back()["action_points_spent"], 0);

  using enum data::Match3BoosterType;
  levels.FinishMatch3Level(false, {.MovesCount = 20, .MovesLeft = 7, .BonusesSpent = {{Eraser, 2}, {Hook, 1}}});
  EXPECT_EQ(reports.back()["moves_spent"], 13);
  EXPECT_EQ(reports.back()["bonuses_spent"], "[Eraser, 2] [Hook, 1] ");
}

}  // namespace minigames::frame
