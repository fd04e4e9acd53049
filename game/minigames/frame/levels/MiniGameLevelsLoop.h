#pragma once

#include "game/minigames/frame/levels/MiniGameLevelsAmount.h"

namespace minigames::frame {

// Picks the levels for players who have passed all of a game.
class MiniGameLevelsLoop final : public Module {
 public:
  // So many of the latest picks don't come again, as far as there is a choice.
  static constexpr size_t QueueLength = 3;

  // The last level is left out.
  void Initialize(int minLevel, int maxLevel, Ref<MiniGameLevelsAmount> amounts = {});
  int GetNextRandomLevel();

  // Of the games that were told of at the beginning.
  const MiniGameLevelsAmount& Amounts() const { return *_amounts; }

 private:
  std::deque<int> _lastRandomLevels;
  int _minLevel = 0, _maxLevel = 0;
  Ref<MiniGameLevelsAmount> _amounts;
};

}  // namespace minigames::frame
