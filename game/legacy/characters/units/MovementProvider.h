#pragma once

#include "game/town/population/walkers/CharacterMovementLogic.h"

namespace legacy {

// How the library's characters get about.
struct MovementProvider : town::population::CharacterMovementConfig {
  // So near to the far side of a gate they count as through.
  float AtGateStopDist = 0.35f;
  // The navigation area that they may enter only then.
  std::string CrossAreaMask = "Crossing";

  void Fields(engine::Fields& f) {
    CharacterMovementConfig::Fields(f);
    f("AtGateStopDist", AtGateStopDist);
    f("CrossAreaMask", CrossAreaMask);
  }
};

}  // namespace legacy
