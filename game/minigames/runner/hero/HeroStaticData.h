#pragma once

#include "engine/data/Fields.h"

namespace minigames::runner {

// How fast the robot rides.
struct HeroStaticData {
  // Whether later levels are faster, step by step, up to a limit.
  bool IncreaseSpeed = false;
  float MaxSpeed = 5;
  float SpeedMultiplier = 1.1f;
  int LevelsToIncrease = 20;
  // Counts in any case, and after all else.
  float GlobalSpeedMultiplier = 1.5f;

  void Fields(engine::Fields& f);
  // Levels count from 1.
  float CalculateActual(float current, int level) const;

 private:
  float MultiplySpeed(float current, int level) const;
};

}  // namespace minigames::runner
