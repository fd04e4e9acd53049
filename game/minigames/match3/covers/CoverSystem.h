#pragma once

#include "engine/math/Vector.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/obstacles/JoinedPieces.h"
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

namespace match3 {

// The base of what spreads from cell to cell, and is drawn as one body with its neighbours.
class CoverSystem : public ObstacleSystem {
 public:
  CoverSystem(const LevelCtx& level, LockCode code, JoinedPieces::Looks looks)
      : ObstacleSystem(level), _pieces(_grid.Size(), level.Effects, std::move(looks)), _code(code) {}

  void Init() override {
    for (Cell* cell : _grid.GetCellsByColumn()) {
      if (_level.Config->LockCellMap.At(cell->Position) == _code) StartOn(*cell);
    }
  }

 protected:
  // The level begins with it on this cell.
  virtual void StartOn(const Cell& cell) = 0;

  // At once without a delay, and never when the level ends first.
  Task<> Later(float seconds, std::function<void()> act) {
    if (seconds > 0) co_await After(int(std::lrint(seconds * 1000)));
    act();
  }

  JoinedPieces _pieces;

 private:
  LockCode _code;
};

}  // namespace match3
