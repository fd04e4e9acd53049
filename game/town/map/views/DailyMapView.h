#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"
#include "game/town/input/AmongDecors.h"

namespace town::map {

// The building whose tap opens the daily rewards.
class DailyMapView final : public Component, public IInteractable, public AmongDecors {
 public:
  Ref<Object> InteractData() const override { return const_cast<DailyMapView*>(this); }
};

}  // namespace town::map
