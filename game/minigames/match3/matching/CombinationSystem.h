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
  // Answers whether there may be a new match.
  bool ReadBoard();
  // By `_kinds`, which is much quicker than asking the board.
  bool IsOfOneKind(const CombinationData& shape, IntVec2 start) const;
  const Combination* FindMatch();
  void Handle(const Combination& combination);
  // False when an obstacle loses a layer instead.
  bool TryDestroyOrActivate(EcsEntity chip, const Cell& cell);

  Board::Coords _found;
  // What each cell could be matched as at the last look, so that a resting board isn't searched.
  CellMap<const ChipVariant*> _kinds{_grid.Size()};
  // Then another match may be waiting.
  bool _hasJustMatched = false;
};

}  // namespace match3
