#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"

namespace town::map {

// Marks a spot on which a new district may stand.
class SpotView final : public Component, public IInteractable {
 public:
  Ref<Object> InteractData() const override { return const_cast<SpotView*>(this); }
};

}  // namespace town::map
