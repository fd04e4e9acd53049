#include "game/minigames/match3earlier/reports/LevelReport.h"

#include <gmock/gmock.h>

#include "game/host/older/NativeBridge.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

TEST(EarlierMatch3LevelReport, TellsOfTheMovesAndBoostersThatALevelHasTaken) {
  std::vector<Json> reports;
  TestBoard board({"b b c b *"}, {.Moves = 30, .Town = [&](GlobalCtx& town) {
                                    The<match3::SaveSystem>().Progress().LevelData.Number = 6;
                                    town.MovesCount = 20;
                                    The<host::NativeBridge>().Open([&](const std::string& text) {
                                      reports.push_back(ParseJson(std::string(ParseJson(text)["json"])));
                                    });
                                  }});
  EXPECT_EQ(reports.at(0)["moves_cnt"], 20);
  EXPECT_EQ(reports.at(0)["level"], 6);

  board.Swipe({3, 0}, {2, 0});
  board.Settle();
  The<match3::SaveSystem>().Progress().ListBoosterData[size_t(match3::BoosterType::Cell)].SubtractNumber(2);
  board.Parts().Channels->IsWinned->Execute(true);
  auto& end = reports.back();
  EXPECT_EQ(std::pair(end["moves_spent"], end["moves_left"]), std::pair(Json(1), Json(19)));
  EXPECT_EQ(end["bonuses_spent"], "[Brush, 0] [Eraser, 2] [Hook, 0] ");
}

}  // namespace minigames::match3earlier
