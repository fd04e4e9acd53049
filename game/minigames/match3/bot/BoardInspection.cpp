/*
 * Decides whether the board is at rest, and lists what is wrong with one that is. FaultsOf goes
 * over the active cells, holds the game's state against a fresh BoardSketch, passes each chip to
 * InspectChip, and ends with totals for the whole board. The findings mean something only once the
 * board is calm: a chip in mid-fall, for one, would count as being elsewhere.
 */
#include "game/minigames/match3/bot/BoardInspection.h"

#include "game/minigames/match3/board/IsBoardBusy.h"
#include "game/minigames/match3/bot/BoardSketch.h"

namespace match3 {

namespace {

using Check = std::function<void(bool isWrong, std::string_view what)>;

void InspectChip(const LevelCtx& level, const Cell& cell, const Check& check) {
  auto& board = *level.Board;
  auto chip = cell.ChipEntity;
  auto* comp = board.World.TryGetComp<ChipRefactorComp>(chip);
  // The checks below need the chip's view, so a dead chip ends the inspection of this cell.
  if (!comp) return check(true, "the chip is dead");
  auto& place = comp->View->GetTransform();
  check(glm::distance(place.Position(), board.ChipPlace(cell.Position)) > 0.01f, "the chip is elsewhere");
  check(!comp->View->IsRunning() || place.LocalScale().x < 0.99f, "the chip can't be seen");
  // CellOf names one cell for a chip, so if two cells hold the same one, at least one of them
  // fails here.
  check(board.CellOf(chip) != &cell, "the chip is in two cells");
  check(board.World.HasComp<UsedInCombinationMark, ChipActivateOrDestroyMark>(chip), "the chip was hit, and stays");
  check(level.Damaging->TryGetHp(chip) == 0, "a cracked nut is left");
  // The way out of a portal goes before the neighbour in the direction of gravity. Where neither
  // leads to a cell, the chip has nowhere to fall, and that is no fault.
  Cell* next = board.Grid.GetCell(board.TryGetOutPortal(cell.Position).value_or(cell.Position + level.Config->Gravity));
  check(next && !next->ChipEntity && !board.IsCellBlocked(cell.Position), "the chip could fall");
}

}  // namespace

bool IsBoardCalm(const LevelCtx& level) {
  auto& board = *level.Board;
  auto isLeaving = [&](Cell* cell) {
    // A canister on an end cell is still to go, so the board isn't calm even if nothing moves yet.
    return board.World.HasComp<CanisterMark>(cell->ChipEntity) && board.IsEndCell(cell->Position);
  };
  // Nothing stirs while an eraser winds up for its hit.
  bool isStill = !IsBoardBusy(level) && level.Channels->BoostersAtWork->Value() == 0;
  return isStill && std::ranges::none_of(board.Grid.GetActiveCells(), isLeaving);
}

std::vector<std::string> FaultsOf(const LevelCtx& level) {
  auto& board = *level.Board;
  std::vector<std::string> faults;
  BoardSketch sketch(level);
  int chips = 0;
  for (Cell* cell : board.Grid.GetActiveCells()) {
    Check check = [&](bool isWrong, std::string_view what) {
      if (isWrong) faults.push_back(fmt::format("{}: {}", CoordText(cell->Position), what));
    };
    check(cell->IsSpawner && !cell->ChipEntity, "the spawner is empty");
    // The two must agree both ways: a block without a visible cause is as wrong as an obstacle
    // that doesn't block.
    check(board.IsCellBlocked(cell->Position) != sketch.At(cell->Position).IsLocked(),
          "it is blocked without an obstacle, or free with one");
    check(!sketch.MatchAt(cell->Position).Cells.empty(), "a match is left");
    if (!cell->ChipEntity) continue;
    ++chips;
    InspectChip(level, *cell, check);
  }
  // The count from the cells is held against that of the living chips. If a cell loses its chip
  // while the chip lives on, 3 stand against 4.
  if (board.World.Filter<ChipRefactorComp>().Count() != chips) faults.push_back("cells and chips don't pair up");
  if (level.Channels->SelectorsCash->Count() > 0) faults.push_back("a target is still framed");
  if (board.World.Filter<CarpetMark>().Count() != level.Channels->CarpetCellsCount->Value())
    faults.push_back("carpet is miscounted");
  return faults;
}

}  // namespace match3
