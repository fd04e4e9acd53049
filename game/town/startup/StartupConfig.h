#pragma once

#include "engine/data/Fields.h"

namespace town {

struct StartupConfig {
  // Before the camera sets off.
  int StartDelayFrames = 0;

  void Fields(engine::Fields& f) { f("StartDelayFrames", StartDelayFrames); }
};

}  // namespace town
