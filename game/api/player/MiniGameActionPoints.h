#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Property.h"

namespace api {

// The player's energy as the arcade games see it. Each answer of the backend sets it; what a level costs, they take
// off.
class MiniGameActionPoints final : public Module {
 public:
  const Ref<Property<int>> Amount = New<Property<int>>(0);
};

}  // namespace api
