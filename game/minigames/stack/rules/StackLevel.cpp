/*
 * Binds the names used in level data to the members of the rules, with nested rules listing their
 * own.
 */
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

void StackLevel::Fields(engine::Fields& f) {
  f("speed", Speed);
  // May be empty: then StackGameplayEntity starts neither the wind timer nor its effect, and the
  // speed has no gust factor.
  f("wind", Wind);
  f("extraBlocks", ExtraBlocks);
}

void StackLevel::SpeedRule::Fields(engine::Fields& f) {
  f("initial", Initial);
  f("increment", Increment);
}

void WindRule::Fields(engine::Fields& f) {
  f("firstTimeMin", FirstTimeMin);
  f("firstTimeMax", FirstTimeMax);
  f("timeFrequencyMin", TimeFrequencyMin);
  f("timeFrequencyMax", TimeFrequencyMax);
  f("speedMultiplier", SpeedMultiplier);
}

void StackLevel::ExtraBlock::Fields(engine::Fields& f) {
  f("firstSpawnMin", FirstSpawnMin);
  f("firstSpawnMax", FirstSpawnMax);
  f("spawnFrequencyMin", SpawnFrequencyMin);
  f("spawnFrequencyMax", SpawnFrequencyMax);
}

}  // namespace minigames::stack
