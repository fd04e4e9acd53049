#pragma once

#include "game/town/population/ai/StaticParameter.h"

namespace town::population {

struct BehaviorConfig {
  Ref<ParameterAsset> Stamina;
  // In seconds: how often characters think again, and how often it is noted where they are.
  float ResolveInterval = 1;
  float GridUpdateInterval = 1;

  void Fields(engine::Fields& f) {
    f("Stamina", Stamina);
    f("ResolveInterval", ResolveInterval);
    f("GridUpdateInterval", GridUpdateInterval);
  }
};

}  // namespace town::population
