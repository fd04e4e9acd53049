/*
 * Lets a journey open the merge-two game, touch its cells and read what the backend has saved of
 * the board. A touch finds its point through the game's own grid and camera, so the game has to be
 * entered or waited for first. Pieces are read from the backend's state and not from the screen,
 * so they lag behind a touch until the game has sent them.
 */
#include "journeys/player/MergeGame.h"

#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/root/EntryPoint.h"

namespace journeys {

namespace {

// Half a cell is added to hit the middle: cell (2, 3) becomes (2.5, 3.5) on the grid, then a place
// in the world, then a point on the screen.
Vec2 ScreenPosOf(IntVec2 cell) {
  auto stage = The<World>().Find<minigames::merge::SceneConfig>();
  auto place = stage->GridDisplayView->PlaceToWorldPos(Vec2(cell) + 0.5f);
  return Vec2(stage->CameraView->Camera()->WorldToScreen(place));
}

std::vector<std::pair<IntVec2, std::string>> SavedItems(Player& player) {
  std::vector<std::pair<IntVec2, std::string>> items;
  Json state = player.Servers().State();
  for (auto& piece : state["MergeGame"]["Pieces"]) {
    auto item = piece["Item"].get<std::string>();
    IntVec2 cell(piece["At"]["x"].get<int>(), piece["At"]["y"].get<int>());
    items.emplace_back(cell, piece["IsLocked"] ? "(" + item + ")" : item);
  }
  return items;
}

}  // namespace

void EnterTheMergeGame(Player& player) {
  player.Tap("Hud/MiniGames/Button");
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
}

void WaitForTheMergeGame(Player& player) {
  player.WaitFor("Stage/Close");
  player.WaitForTheGame();
  // Without the host's loader, its stage is seen before.
  player.WaitUntil("the merge-two game is open", [] {
    auto game = The<World>().Find<minigames::merge::EntryPoint>();
    return game && game->Rules.Lock();
  });
  // The application lets nothing through for a moment.
  player.Wait(1s);
}

void TapCell(Player& player, IntVec2 cell) {
  player.Game().Press(ScreenPosOf(cell));
  player.Game().Release();
}

void DragItem(Player& player, IntVec2 from, IntVec2 to) {
  player.Game().Press(ScreenPosOf(from));
  player.Game().Move(ScreenPosOf(to));
  player.Game().Release();
}

std::vector<IntVec2> CellsWith(Player& player, const std::string& item) {
  // The game tells it every ten seconds.
  player.Wait(11s);
  std::vector<IntVec2> cells;
  for (auto& [cell, name] : SavedItems(player)) {
    if (name == item) cells.push_back(cell);
  }
  return cells;
}

// Unlike CellsWith this doesn't wait for the game to save, so a piece that has just been moved may
// still be told at its old cell.
std::string SavedItemAt(Player& player, IntVec2 cell) {
  for (auto& [at, name] : SavedItems(player)) {
    if (at == cell) return name;
  }
  return "";
}

}  // namespace journeys
