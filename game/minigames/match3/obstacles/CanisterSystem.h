#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

namespace match3 {

// Nothing can hit a canister. It is taken off the board when it has fallen as far as there is to fall.
class CanisterSystem final : public ObstacleSystem {
 public:
  using ObstacleSystem::ObstacleSystem;

  // The coordinates that one will pass from here, at most so many.
  Board::Coords TraceCanisterPath(IntVec2 from, int maxSteps) const;

  void Run() override;

 private:
  double _checkTime = Now();
};

}  // namespace match3
