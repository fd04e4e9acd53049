/*
 * Turns taps and drags on cells into requests for a swap or the activation of a bonus. Taps and
 * swipes remember their first cell separately, but both end in the same swap check. Each time the
 * picked cell is set or cleared, a request for the selection frame goes into the world.
 */
#include "game/minigames/match3/input/UserStandardInputSystem.h"

#include "engine/random/Random.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

UserStandardInputSystem::UserStandardInputSystem(const LevelCtx& level) : BoardSystem(level) {
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("TestTapBombing", [this] { _isTapBombing = !_isTapBombing; }, "Default");
}

void UserStandardInputSystem::Run() {
  if (!_isTapBombing) return;
  auto& random = The<Random>();
  // Even frames tap beside the cell of the last odd frame. That may lie outside the board, where
  // OnCellTap does nothing.
  if (The<Clock>().FrameCount() % 2 == 0) return OnCellTap(_testTapCoord + Directions::Sides[random.Int(0, 4)]);
  _testTapCoord = {random.Int(0, _grid.Size().x), random.Int(0, _grid.Size().y)};
  OnCellTap(_testTapCoord);
}

void UserStandardInputSystem::OnCellTap(IntVec2 coord) {
  Cell* cell = _grid.GetCell(coord);
  if (!cell) return;
  if (!_firstCellPicked) {
    auto* variant = _board.VariantOf(cell->ChipEntity);
    // Only the first tap asks for a pickable chip. The second may go to any cell, even an empty
    // one.
    if (variant && variant->IsPickable) SetFirstCellPicked(coord);
    return;
  }
  IntVec2 picked = *_firstCellPicked;
  // The pick is dropped before the outcome is known. Tapping (0, 0) and then (3, 0) swaps nothing
  // and leaves no cell picked.
  SetFirstCellPicked(std::nullopt);
  picked == coord ? TryActivate(*cell) : TrySwap(picked, coord);
}

void UserStandardInputSystem::OnCellDrag(std::optional<IntVec2> coord) {
  SetFirstCellPicked(std::nullopt);
  // The start is kept while the finger is in its first cell or beside the board, so the swipe can
  // still go on.
  if (!_firstCellDragged || !coord || coord == _firstCellDragged) return;
  // Taking the start out limits a swipe to one try, even if the swap is refused.
  TrySwap(*std::exchange(_firstCellDragged, std::nullopt), *coord);
}

void UserStandardInputSystem::Suspend() {
  SetFirstCellPicked(std::nullopt);
  ForgetSwipe();
}

void UserStandardInputSystem::SetFirstCellPicked(std::optional<IntVec2> coord) {
  _firstCellPicked = coord;
  _world.AddComp(SelectionFrameComp{coord});
}

void UserStandardInputSystem::TrySwap(IntVec2 from, IntVec2 to) {
  // While another swap is under way the request is dropped, not queued.
  if (MayBeSwapped(from, to) && _level.SwapTrack->IsIdling()) _level.SwapTrack->Request(from, to, false);
}

bool UserStandardInputSystem::MayBeSwapped(IntVec2 from, IntVec2 to) const {
  // Only a direct neighbour has a squared distance of 1: a diagonal one has 2, and the same cell
  // 0.
  if (SquaredDistance(from, to) != 1 || !_grid.GetCell(from) || !_grid.GetCell(to)) return false;
  auto first = _grid.ChipAt(from), second = _grid.ChipAt(to);
  // One chip is enough, so it can be moved into an empty cell.
  return (first || second) && !_board.IsChipOnMove(first) && !_board.IsChipOnMove(second);
}

void UserStandardInputSystem::TryActivate(const Cell& cell) {
  if (!MayBeActivated(cell)) return;
  _world.AddComp(cell.ChipEntity,
                 BonusActivateMark{.Position = cell.Position, .TypeId = std::string(_board.TypeIdOf(cell.ChipEntity))});
  // This comes after the check, so a refused tap reports no step.
  _world.AddComp(UserStepAppliedEvent());
  _channels.ChipActivated->ExecuteEach();
}

// A bonus that is going off anyway, or is about to be hit, must not cost a move.
bool UserStandardInputSystem::MayBeActivated(const Cell& cell) const {
  return _board.IsActivatable(cell.ChipEntity) && !_level.SwapTrack->IsOnSwap(cell.Position) &&
         !_board.IsCellBlocked(cell.Position) &&
         !_world.HasComp<BonusActivateMark, ChipDestroyMark, Holders>(cell.ChipEntity);
}

}  // namespace match3
