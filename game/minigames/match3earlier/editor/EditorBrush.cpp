/*
 * Edits a level's data in place, one tool per function. Pieces and blockers lie in two maps that
 * share their coordinates, while holes, spawn points and portals are lists of cells, so a change
 * to one cell may have to touch several of them. The tools check first and write afterwards, which
 * leaves the level as it was when one refuses. `Resize` moves all of these together and leaves
 * portals that fall off the board to `RemovePortals`.
 */
#include "game/minigames/match3earlier/editor/EditorBrush.h"

#include "engine/base/Snapshot.h"
#include "game/minigames/match3earlier/levels/LockCellType.h"

namespace minigames::match3earlier {

using match3::LockCode;

namespace {

// `Done` is a default view and therefore empty, which is how callers tell success from a refusal.
constexpr std::string_view Done, NoCell = "There is no cell";

// Takes the first match in list order, which decides whose way out is placed next. An entry
// without a way in is never open. The `auto&` lets it serve both a const level and one that is
// being changed.
auto FindOpenPortal(auto& portals) {
  return std::ranges::find_if(portals, [](const Teleport& portal) {
    return portal.InPoint != Teleport::Nowhere && portal.OutPoint == Teleport::Nowhere;
  });
}

}  // namespace

namespace EditorBrush {

std::string_view DrawPiece(BoardSettingsStaticData& level, IntVec2 cell, PieceType piece) {
  if (!level.HasCell(cell)) return NoCell;
  bool isErasing = piece == PieceType::None;
  // Any blocker stops the eraser, even one such as `Carpet` that may lie on an empty cell.
  if (isErasing && level.StartingLockCellMap.At(cell) != LockCode::None) return "Take away the blocker first";
  level.ListPieceTypes.At(cell) = piece;
  return Done;
}

std::string_view DrawLockedCell(BoardSettingsStaticData& level, IntVec2 cell, LockCode blocker) {
  if (!level.HasCell(cell)) return NoCell;
  bool isEmpty = level.ListPieceTypes.At(cell) == PieceType::None;
  // Only kinds for which `IsLock` holds need a piece: on an empty cell `Stone3` is refused and
  // `Carpet` is taken.
  if (isEmpty && IsLock(KindOf(blocker))) return "This blocker needs a piece: draw one first, or fill the board";
  level.StartingLockCellMap.At(cell) = blocker;
  return Done;
}

// The cell comes back empty, since `RemoveTile` cleared its piece and blocker. A cell that was no
// hole stays as it is.
std::string_view AddTile(BoardSettingsStaticData& level, IntVec2 cell) {
  std::erase(level.StartingObstacles, cell);
  return Done;
}

std::string_view RemoveTile(BoardSettingsStaticData& level, IntVec2 cell) {
  // Leaving early keeps a hole from being listed in `StartingObstacles` a second time.
  if (!level.HasCell(cell)) return Done;
  std::erase(level.SpawnPoints, cell);
  level.ListPieceTypes.At(cell) = PieceType::None;
  level.StartingLockCellMap.At(cell) = LockCode::None;
  level.StartingObstacles.push_back(cell);
  return Done;
}

std::string_view AddSpawnPoint(BoardSettingsStaticData& level, IntVec2 cell) {
  if (!level.HasCell(cell)) return NoCell;
  if (std::ranges::count(level.SpawnPoints, cell) == 0) level.SpawnPoints.push_back(cell);
  return Done;
}

std::string_view RemoveSpawnPoint(BoardSettingsStaticData& level, IntVec2 cell) {
  std::erase(level.SpawnPoints, cell);
  return Done;
}

std::string_view AddPortalIn(BoardSettingsStaticData& level, IntVec2 cell) {
  // Files call them by letters.
  constexpr size_t MostPortals = 26;
  if (!level.HasCell(cell)) return NoCell;
  // Asked before the limit, so that a way in which is there already counts as done even on a full
  // board.
  if (std::ranges::count(level.Teleports, cell, &Teleport::InPoint) > 0) return Done;
  if (level.Teleports.size() >= MostPortals) return "There can be no more portals";
  level.Teleports.push_back({.InPoint = cell});
  return Done;
}

std::string_view AddPortalOut(BoardSettingsStaticData& level, IntVec2 cell, IntVec2 direction) {
  if (!level.HasCell(cell)) return NoCell;
  // Only the same cell with the same direction counts as a repeat. Another direction at that cell
  // goes on and takes the next open portal.
  auto isSame = [&](auto& portal) { return portal.OutPoint == cell && portal.OutDirection == direction; };
  if (std::ranges::any_of(level.Teleports, isSame)) return Done;
  auto open = FindOpenPortal(level.Teleports);
  if (open == level.Teleports.end()) return "Place a way in first";
  open->OutPoint = cell;
  open->OutDirection = direction;
  return Done;
}

bool HasOpenPortal(const BoardSettingsStaticData& level) {
  return FindOpenPortal(level.Teleports) != level.Teleports.end();
}

std::string_view RemovePortals(BoardSettingsStaticData& level, IntVec2 cell) {
  auto& portals = level.Teleports;
  // The index moves on only when nothing was erased, as erasing brings the next portal to the same
  // index.
  for (size_t i = 0; i < portals.size();) {
    auto& portal = portals[i];
    if (portal.OutPoint == cell) {
      portal.OutPoint = Teleport::Nowhere;
      portal.OutDirection = Directions::Down;
    }
    // Several entries may share one way in, each with its own way out. With [a and [b on one cell,
    // taking away the exit of a leaves two entries with that `InPoint`, so the emptied one goes.
    // Had it been the only one, it would stay and wait for a new exit.
    bool isNeeded =
        portal.InPoint != Teleport::Nowhere && std::ranges::count(portals, portal.InPoint, &Teleport::InPoint) == 1;
    bool isGone = portal.InPoint == cell || (portal.OutPoint == Teleport::Nowhere && !isNeeded);
    isGone ? void(portals.erase(portals.begin() + i)) : void(++i);
  }
  return Done;
}

}  // namespace EditorBrush

void Resize(BoardSettingsStaticData& level, IntVec2 size) {
  // Rows count upwards from the bottom, so keeping the top in place means moving by the change in
  // height. From 3 rows to 4 the shift is 1: the top row goes from y 2 to y 3, and the new row is
  // y 0. From 3 to 2 it is -1, and the old row 0 falls out at y -1. Columns keep their x, so width
  // changes at the right.
  const IntVec2 shift(0, size.y - level.Height());
  CellMap<PieceType> pieces(size);
  CellMap<LockCode> blockers(size);
  for (IntVec2 cell : pieces.GetCoords()) {
    if (!level.ListPieceTypes.Contains(cell - shift)) continue;
    pieces.At(cell) = level.ListPieceTypes.At(cell - shift);
    blockers.At(cell) = level.StartingLockCellMap.At(cell - shift);
  }
  level.ListPieceTypes = pieces;
  level.StartingLockCellMap = blockers;

  for (auto* cells : {&level.StartingObstacles, &level.SpawnPoints}) {
    for (IntVec2& cell : *cells) cell += shift;
    std::erase_if(*cells, [&](IntVec2 cell) { return !pieces.Contains(cell); });
  }
  auto ends = {&Teleport::InPoint, &Teleport::OutPoint};
  for (auto& portal : level.Teleports) {
    for (auto end : ends) {
      // `Nowhere` is a marker and no place: shifted, it would no longer be recognised.
      if (portal.*end != Teleport::Nowhere) portal.*end += shift;
    }
  }
  // Goes through a copy, because `RemovePortals` erases from the level's own list. It runs after
  // the shift, so the ends are compared with the new size.
  for (auto& portal : Snapshot(level.Teleports)) {
    for (auto end : ends) {
      bool isOutside = portal.*end != Teleport::Nowhere && !pieces.Contains(portal.*end);
      if (isOutside) EditorBrush::RemovePortals(level, portal.*end);
    }
  }
  if (!level.OnboardingData) return;
  for (auto& step : *level.OnboardingData) {
    for (auto* piece : {&step.FirstPiece, &step.SecondPiece}) {
      if (*piece) **piece += shift;
    }
  }
}

}  // namespace minigames::match3earlier
