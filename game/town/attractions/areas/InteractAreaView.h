#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"

namespace town::attractions {

// What a finger finds at an area.
class InteractAreaView final : public Component, public IInteractable, public IOrdered {
 public:
  Ref<Object> InteractData() const override { return const_cast<InteractAreaView*>(this); }
  // That of decors, so that a tap goes to the nearer of the two and not to the house behind it.
  int Order() const override { return 1; }
};

}  // namespace town::attractions
