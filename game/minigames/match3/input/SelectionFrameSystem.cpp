/*
 * Turns requests for a picked cell into the shared SelectedCell value and a frame on the board. If
 * the tutorial comes to mark the selected cell, an empty request is added, and Run then clears
 * both.
 */
#include "game/minigames/match3/input/SelectionFrameSystem.h"

namespace match3 {

SelectionFrameSystem::SelectionFrameSystem(const LevelCtx& level) : BoardSystem(level) {
  AddTo(this, _channels.TutorSelection->Changes().Subscribe([this](std::optional<IntVec2> marked) {
    if (marked && marked == _channels.SelectedCell->Value()) _world.AddComp(SelectionFrameComp());
  }));
}

void SelectionFrameSystem::Run() {
  for (auto request : _requests) UpdateSelectionFrame(_world.PeekComp<SelectionFrameComp>(request).Pos);
}

void SelectionFrameSystem::UpdateSelectionFrame(std::optional<IntVec2> coord) {
  // The tutorial's mark wins: its cell is neither framed nor kept as selected.
  if (coord == _channels.TutorSelection->Value()) coord.reset();
  _channels.SelectedCell->Set(coord);
  // The old frame goes back before another is taken, so one at most is out.
  if (_frame) _level.Effects->Release(std::exchange(_frame, nullptr));
  if (!coord) return;
  _frame = _level.Effects->Take(_view.SelectionFrame, Vec3(*coord, 0));
  _frame->AnimateSelector(false);
}

}  // namespace match3
