#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"

namespace match3 {

// Rearranges the ordinary chips until there are moves and no match. Failing that it recolours one or two, and failing
// that the level is lost.
class BoardShuffleFeature final : public BoardSystem {
 public:
  BoardShuffleFeature(const LevelCtx& level, std::function<void(bool isWin)> end);

  // Lets the next few chips take off.
  void Run() override;

 private:
  struct Flight {
    EcsEntity Chip;
    IntVec2 To;
    bool IsHeld = false;
  };

  // A shadow shuffle isn't shown, and can't lose the level.
  void Shuffle(bool isShadow);
  std::vector<Cell*> CellsToShuffle(bool isShadow) const;
  int AttemptsFor(const std::vector<Cell*>& cells) const;
  bool Rearrange(const std::vector<Cell*>& cells, int attempts);
  void ExchangePairs(std::vector<Cell*> cells);
  void Put(EcsEntity chip, Cell& cell);
  int CountMoves();
  bool TransmuteChip(size_t amount);
  bool TryRecolor(const Board::Coords& keep, const Board::Coords& change);
  void PlanFlights(std::vector<Cell*> cells);

  std::function<void(bool)> _end;
  double _startTime = Now();
  std::deque<Flight> _flights;
};

}  // namespace match3
