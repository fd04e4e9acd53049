/*
 * Reads progress counters and turns them into shares.
 */
#include "game/data/player/Progress.h"

namespace data {

void Progress::ProgressCounter::Fields(engine::Fields& f) {
  f("current", Current);
  f("target", Target);
}

void Progress::Fields(engine::Fields& f) { f("counter", Counter); }

void LevelWithProgress::Fields(engine::Fields& f) {
  f("currentLevel", CurrentLevel);
  f("progress", Progress);
}

float Progress::ProgressCounter::RelativeProgress() const {
  // A target below 1 returns early, so nothing is divided by zero.
  return Target < 1 ? 0 : std::clamp(float(Current) / float(Target), 0.0f, 1.0f);
}

float Progress::ToFloat() const {
  // Raises the target to at least 1: 5 of 0 gives 1, but 0 of 0 still gives 0.
  return ProgressCounter{Counter.Current, std::max(Counter.Target, 1)}.RelativeProgress();
}

}  // namespace data
