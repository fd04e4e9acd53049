/*
 * Builds a cell with its own scene place and entity for each coordinate that the level has, and
 * leaves holes null. Lookups go through the cell, so a hole and a coordinate outside the board
 * both give an empty entity.
 */
#include "game/minigames/match3/board/CellGrid.h"

#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/NewPlace.h"

namespace match3 {

CellGrid::CellGrid(const LevelConfig& level, EcsWorld& world, Transform& parent)
    : _cells(level.PieceTypes.Size()), _coords(_cells.GetCoords()) {
  for (IntVec2 coord : _coords) {
    if (!level.HasCell(coord)) continue;
    auto& place = NewPlace(fmt::format("Cell {}:{}", coord.x, coord.y), parent);
    place.SetPosition(Vec3(coord, 0));
    _cells.At(coord).reset(new Cell{.Position = coord, .IsSpawner = level.HasSpawner(coord), .Transform = &place});
    _activeCells.push_back(GetCell(coord));
  }
  _cellsByColumn = _activeCells;
  // Sorts a copy, so the row order of `_activeCells` stays: here (0, 1) comes before (1, 0).
  std::ranges::sort(_cellsByColumn, {}, [](Cell* cell) { return std::pair(cell->Position.x, cell->Position.y); });
  // Both lists point to the same cells, so these entities are seen through either.
  for (Cell* cell : _cellsByColumn) cell->Entity = world.AddComp(CellComp{cell->Position, cell->Transform->Position()});
}

EcsEntity CellGrid::CellEntityAt(IntVec2 coord) const {
  Cell* cell = GetCell(coord);
  return cell ? cell->Entity : EcsEntity();
}

EcsEntity CellGrid::ChipAt(IntVec2 coord) const {
  Cell* cell = GetCell(coord);
  return cell ? cell->ChipEntity : EcsEntity();
}

}  // namespace match3
