#pragma once

#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// Finds out where an airplane helps the goals most. No two of a level fly to the same cell, as long as there are
// others.
class AimingAircraftTarget {
 public:
  AimingAircraftTarget(Ref<Board> board, Ref<LevelChannels> channels)
      : _board(std::move(board)), _channels(std::move(channels)) {}

  IntVec2 GetTargetPosition(IntVec2 start);

 private:
  // The types of the open goals, the most urgent first.
  std::vector<match3::TaskType> OpenGoals(IntVec2 start) const;
  std::optional<IntVec2> Search(match3::TaskType goal, IntVec2 start) const;
  std::optional<IntVec2> SearchBelowBlocks(IntVec2 start) const;
  // One of the cells with a piece that fit, by chance.
  std::optional<IntVec2> AnyWhere(const std::function<bool(IntVec2)>& fits) const;
  bool IsTypesMatch(IntVec2 cell, match3::TaskType goal) const;

  Ref<Board> _board;
  Ref<LevelChannels> _channels;
  std::vector<IntVec2> _intended;
};

}  // namespace minigames::match3earlier
