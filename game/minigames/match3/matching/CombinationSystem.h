#pragma once

#include "engine/ecs/EcsEntity.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/config/Combination.h"

namespace match3 {

// Finds the best match on the board, one in a frame, hits its chips and orders its bonus.
class CombinationSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  bool HasBoardChanged();
  const Combination* FindMatch();
  void Handle(const Combination& combination);
  // False when an obstacle loses a layer instead.
  bool TryDestroyOrActivate(EcsEntity chip, const Cell& cell);

  Board::Coords _found;
  // What could be matched in each cell when last there was nothing to find, so that a resting board isn't searched.
  std::vector<const ChipVariant*> _searched;
};

}  // namespace match3
