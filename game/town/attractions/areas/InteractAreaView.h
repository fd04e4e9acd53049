#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"
#include "game/town/input/AmongDecors.h"

namespace town::attractions {

// What a finger finds at an area.
class InteractAreaView final : public Component, public IInteractable, public AmongDecors {
 public:
  Ref<Object> InteractData() const override { return const_cast<InteractAreaView*>(this); }
};

}  // namespace town::attractions
