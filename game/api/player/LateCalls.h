#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Property.h"

namespace api {

// What was given up may still arrive, and pay or cost something after the town has asked what the player has.
class LateCalls final : public Module {
 public:
  // Whoever asks again when that is over takes it back.
  const Ref<Property<bool>> MayArrive = New<Property<bool>>(false);
};

}  // namespace api
