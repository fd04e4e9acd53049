#pragma once

#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/levels/CellMap.h"

namespace match3 {

// What a player sees of a board at one moment. It finds matches without the game's own patterns, so that each can be
// checked against the other.
class BoardSketch {
 public:
  struct Square {
    bool IsLocked() const { return Stone > 0 || Tape > 0 || Web > 0 || IsInfected; }
    std::string_view ChipId() const { return Chip ? Chip->TypeId() : ""; }

    bool IsCell = false;
    const ChipVariant* Chip = nullptr;
    // Layers.
    int Stone = 0, Tape = 0, Web = 0, Stucco = 0;
    bool IsInfected = false, HasCarpet = false;
    // Whether a canister will fall through here, and whether it leaves the board from here.
    bool IsBelowCanister = false, IsExit = false;
  };

  struct Match {
    std::vector<IntVec2> Cells;
    // The id of the one that it leaves, if any.
    std::string_view Bonus;
  };

  // A swap; or, with the same cell twice, a bonus that is tapped.
  struct Move {
    IntVec2 From{0, 0}, To{0, 0};

    bool operator==(const Move&) const = default;
  };

  explicit BoardSketch(const LevelCtx& level);

  // An empty one for a hole, and beside the board.
  const Square& At(IntVec2 coord) const;
  const std::vector<IntVec2>& Cells() const { return _cells; }

  // The one that the chip in this cell is part of; without cells when there is none.
  Match MatchAt(IntVec2 coord) const;
  // All that the rules let stand.
  std::vector<Move> Moves();
  bool MakesMatch(Move swap);
  void SwapChips(Move move) { std::swap(_squares.At(move.From).Chip, _squares.At(move.To).Chip); }

 private:
  void TraceCanisters(const LevelCtx& level);
  const ChipVariant* KindAt(IntVec2 coord) const;
  std::vector<IntVec2> LineThrough(IntVec2 coord, IntVec2 axis) const;
  std::vector<IntVec2> BlockAround(IntVec2 coord) const;
  bool Stands(Move swap);

  CellMap<Square> _squares;
  std::vector<IntVec2> _cells;
};

}  // namespace match3
