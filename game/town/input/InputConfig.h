#pragma once

#include "engine/data/Fields.h"

namespace town {

// What a finger on the scene can hit.
struct InputConfig final : Object {
  // The one layer of things to touch; all when it is empty.
  std::string InteractMask;
  // The most things under one finger that count.
  int RaycastBufferSize = 1;

  void Fields(engine::Fields& f);
};

}  // namespace town
