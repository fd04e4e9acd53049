#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// A place on the board. It is the only link from there to a chip.
struct Cell {
  IntVec2 Position{0, 0};
  bool IsSpawner = false;
  Ref<engine::Transform> Transform;
  // Its own, which carries its obstacles.
  EcsEntity Entity;
  // Nothing while it is free.
  EcsEntity ChipEntity;
};

// The cells of a level. They stay for as long as it lasts.
class CellGrid {
 public:
  CellGrid(const LevelConfig& level, EcsWorld& world, Transform& parent);
  CellGrid(const CellGrid&) = delete;

  IntVec2 Size() const { return _cells.Size(); }
  // True for holes as well.
  bool IsCoordInGridBounds(IntVec2 coord) const { return _cells.Contains(coord); }

  // These take any coordinate, and give nothing for holes and outside of the board.
  Cell* GetCell(IntVec2 coord) const { return _cells.Contains(coord) ? _cells.At(coord).get() : nullptr; }
  EcsEntity CellEntityAt(IntVec2 coord) const;
  EcsEntity ChipAt(IntVec2 coord) const;

  // Row by row from the lowest: all coordinates, and the cells that there are.
  const std::vector<IntVec2>& GetCoords() const { return _coords; }
  const std::vector<Cell*>& GetActiveCells() const { return _activeCells; }
  // The same cells column by column.
  const std::vector<Cell*>& GetCellsByColumn() const { return _cellsByColumn; }

 private:
  CellMap<std::unique_ptr<Cell>> _cells;
  std::vector<IntVec2> _coords;
  std::vector<Cell*> _activeCells, _cellsByColumn;
};

}  // namespace match3
