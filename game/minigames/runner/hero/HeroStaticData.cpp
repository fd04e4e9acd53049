/*
 * Works out the riding speed from a base speed and a level.
 */
#include "game/minigames/runner/hero/HeroStaticData.h"

namespace minigames::runner {

void HeroStaticData::Fields(engine::Fields& f) {
  f("IncreaseSpeed", IncreaseSpeed);
  f("MaxSpeed", MaxSpeed);
  f("SpeedMultiplier", SpeedMultiplier);
  f("LevelsToIncrease", LevelsToIncrease);
  f("GlobalSpeedMultiplier", GlobalSpeedMultiplier);
}

float HeroStaticData::CalculateActual(float current, int level) const {
  return (IncreaseSpeed ? MultiplySpeed(current, level) : current) * GlobalSpeedMultiplier;
}

float HeroStaticData::MultiplySpeed(float current, int level) const {
  // Whole steps: levels 1 to 19 give 0, and 20 to 39 give 1. Zero here means no steps, and avoids
  // a division by zero.
  int steps = LevelsToIncrease > 0 ? level / LevelsToIncrease : 0;
  // The limit comes before the global factor, so the defaults reach 5 * 1.5 = 7.5.
  return std::clamp(current * std::pow(SpeedMultiplier, float(steps)), 0.0f, MaxSpeed);
}

}  // namespace minigames::runner
