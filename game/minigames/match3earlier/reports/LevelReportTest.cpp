/*
 * Plays one move on a small board, spends boosters by hand, and reads both reports as the host
 * receives them.
 */
#include "game/minigames/match3earlier/reports/LevelReport.h"

#include <gmock/gmock.h>

#include "game/host/test/TestBridge.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

TEST(EarlierMatch3LevelReport, TellsOfTheMovesAndBoostersThatALevelHasTaken) {
  TestBoard board({"b b c b *"});
  auto& channels = *board.Parts().Channels;
  auto& progress = The<match3::SaveSystem>().Progress();
  progress.LevelData.Number = 6;
  // Must be set before the report is made, which takes it as the number of moves to begin with.
  channels.CurrentStep->Set(20);
  host::TestBridge host;
  auto told = [&] { return ParseJson(std::string(host.Sent().back()["json"])); };

  auto report = New<LevelReport>(board.Parts().Channels);
  EXPECT_EQ(std::pair(told()["level"], told()["moves_cnt"]), std::pair(Json(6), Json(20)));
  // Brings three balls together, which costs one move: 20 becomes 19.
  board.Swipe({3, 0}, {2, 0});
  board.Settle();
  // The report names this kind `Eraser`; the other two weren't touched and show 0.
  progress.ListBoosterData[size_t(match3::BoosterType::Cell)].SubtractNumber(2);
  report->Finish(true);
  EXPECT_EQ(std::pair(told()["moves_spent"], told()["moves_left"]), std::pair(Json(1), Json(19)));
  EXPECT_EQ(told()["bonuses_spent"], "[Brush, 0] [Eraser, 2] [Hook, 0] ");
}

}  // namespace minigames::match3earlier
