/*
 * Gives match-three and the arcade's games the same calls: Enter, then Win, then Leave.
 * Match-three is won on its board itself, any other Id by the practice game's button.
 */
#include "journeys/player/LeveledGame.h"

#include "game/api/minigames/WinReports.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Games.h"

namespace journeys {

void LeveledGame::Enter(Player& player) const {
  if (Id == Match3) {
    player.Tap("Hud/MiniGames/Button");
    StartMatch3(player);
    WaitForTheBoard(player);
  } else {
    EnterThePracticeGame(player, "widgets/PracticeGame", Id);
    player.WaitFor("Practice/Win");
  }
}

void LeveledGame::Win(Player& player) const {
  if (Id == Match3) {
    auto board = WaitForTheBoard(player);
    // What a booster is for is explained in the first level, and would lie over its end.
    player.Wait(1.5s);
    if (player.SeesNow("SimpleBubble/Confirm")) player.Tap("SimpleBubble/Confirm");
    board->End(true);
  } else {
    player.Tap("Practice/Win");
  }
}

void LeveledGame::Leave(Player& player) const { player.Tap(Id == Match3 ? "WinScreen/Quit" : "WinScreen/Exit"); }

int LeveledGame::LevelIn(const Json& state) const {
  if (Id == Match3) return state.at("Match3").at("Level");
  // A game without progress is at level 1, but the state must have "ArcadeGames" and "Progress",
  // or at() throws.
  return state.at("ArcadeGames").at("Progress").value(Id, Json::object()).value("Level", 1);
}

bool LeveledGame::HasLostWin(Player& player, int level) const {
  bool isKept = The<api::WinReports>().IsKept(Id, level);
  // A win of level 3 is lost if no report of it is kept and the backend's next level is still 3 or
  // lower.
  return !isKept && LevelIn(player.Servers().State()) <= level;
}

}  // namespace journeys
