#include "journeys/player/MergeGame.h"

#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"

namespace journeys {

namespace {

Vec2 ScreenPosOf(IntVec2 cell) {
  auto stage = The<World>().Find<minigames::merge::SceneConfig>();
  auto place = stage->GridDisplayView->PlaceToWorldPos(Vec2(cell) + 0.5f);
  return Vec2(stage->CameraView->Camera()->WorldToScreen(place));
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

std::string SavedItemAt(Player& player, IntVec2 cell) {
  Json state = player.Servers().State();
  for (auto& piece : state["MergeGame"]["Pieces"]) {
    if (piece["At"] != Json{{"x", cell.x}, {"y", cell.y}}) continue;
    auto item = piece["Item"].get<std::string>();
    return piece["IsLocked"] ? "(" + item + ")" : item;
  }
  return "";
}

}  // namespace journeys
