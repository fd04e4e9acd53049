/*
 * Picks random levels from a range and keeps a short queue of the latest picks, which it avoids
 * where the range allows. Initialize sets the range and empties the queue, and must come first.
 */
#include "game/minigames/frame/levels/MiniGameLevelsLoop.h"

#include "engine/base/Failure.h"
#include "engine/random/Random.h"

namespace minigames::frame {

void MiniGameLevelsLoop::Initialize(int minLevel, int maxLevel, Ref<MiniGameLevelsAmount> amounts) {
  _minLevel = minLevel;
  _maxLevel = maxLevel;
  _lastRandomLevels.clear();
  if (amounts) _amounts = std::move(amounts);
}

int MiniGameLevelsLoop::GetNextRandomLevel() {
  if (_maxLevel == 0) throw InvalidOperation("LevelsLoop is not initialized!");
  std::vector<int> fresh;
  // With fewer levels, they come again sooner.
  for (size_t skipped = 0; fresh.empty(); ++skipped) {
    // Forgets the oldest picks first: with levels 5 and 6 and picks 5, 6, 5, two are skipped,
    // which leaves 6 fresh.
    auto recent = _lastRandomLevels | std::views::drop(skipped);
    // The lowest level is a candidate even in an empty range, or the outer loop would never end.
    for (int level = _minLevel; level < std::max(_maxLevel, _minLevel + 1); ++level) {
      if (std::ranges::count(recent, level) == 0) fresh.push_back(level);
    }
  }

  int level = fresh[The<Random>().Int(0, int(fresh.size()))];
  _lastRandomLevels.push_back(level);
  if (_lastRandomLevels.size() > QueueLength) _lastRandomLevels.pop_front();
  return level;
}

}  // namespace minigames::frame
