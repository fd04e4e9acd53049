#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"

namespace tools {

// Something in the town that gives rewards to whoever taps it, so that one can see them fly.
class RewardTestObject final : public Component, public IInteractable {
 public:
  Ref<Object> InteractData() const override { return const_cast<RewardTestObject*>(this); }
};

}  // namespace tools
