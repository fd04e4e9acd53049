/*
 * Hands one LoadBoard to the board area and all the panels, so that they show and change the same
 * open level. On the board the primary button draws, and the secondary one locks a cell.
 */
#include "game/minigames/match3earlier/editor/LevelEditor.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(LevelEditor)

void LevelEditor::Fields(engine::Fields& f) {
  f("Area", Area);
  f("Elements", Elements);
  f("Task", Task);
  f("Level", Level);
  f("Levels", Levels);
}

void LevelEditor::OnStart() {
  _board = AddTo(this, New<LoadBoard>());
  Area->Init(_board);
  Elements->Init(_board);
  Task->Init(_board);
  Level->Init(_board);
  AddTo(this, Area->Touched().Subscribe([this](IntVec2 cell, PointerButton button) {
    if (button == PointerButton::Primary) Elements->Draw(cell);
    if (button == PointerButton::Secondary) ToggleLock(cell);
  }));
  // Opens a level, which all others must be there to show.
  Levels->Init(_board);
}

void LevelEditor::ToggleLock(IntVec2 cell) {
  _board->Edit([&](auto& level) {
    // Erasing answers 0 when the cell was not locked, and only then is it added: a second click
    // frees it.
    if (level.HasCell(cell) && std::erase(_board->Locked, cell) == 0) _board->Locked.push_back(cell);
    return "";
  });
}

}  // namespace minigames::match3earlier
