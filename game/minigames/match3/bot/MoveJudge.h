#pragma once

#include "game/minigames/match3/bot/BoardSketch.h"

namespace match3 {

// Tells what a move is worth to a decent player: one who sees what it does at once, but not what falls afterwards. A
// chip that a goal asks for is worth 1.
class MoveJudge {
 public:
  // With the goals that are still open.
  MoveJudge(BoardSketch& sketch, std::set<TaskType> goals, const GameConfig& game)
      : _sketch(sketch), _goals(std::move(goals)), _game(game) {}

  float WorthOf(BoardSketch::Move move);

 private:
  using Area = std::function<bool(IntVec2 offset)>;

  float Goal(TaskType type) const;
  float OfHit(IntVec2 coord, bool byBonus, bool spreadsCarpet) const;
  float OfMatch(const BoardSketch::Match& match) const;
  // Of having one on the board.
  float OfKeeping(std::string_view bonus) const;
  float OfBonus(IntVec2 at, const ChipVariant* swappedWith) const;
  float OfPair(IntVec2 at, std::string_view first, std::string_view second) const;
  float OfArea(IntVec2 center, const Area& area) const;
  float OfKind(IntVec2 cube, const ChipVariant* kind) const;
  float OfFlight(IntVec2 start) const;
  const ChipVariant* CubesOwnChoice() const;

  BoardSketch& _sketch;
  std::set<TaskType> _goals;
  const GameConfig& _game;
};

}  // namespace match3
