#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/sounds/SoundType.h"

namespace town::wiring {

class Town;

struct SharedSounds : Topic {
  Ref<Command<SoundType>> PlaySound = Share();
  // The player's choice. What is set here is remembered.
  Ref<Property<bool>> IsSoundEnabled = Share();
};

void KeepSoundSetting(Town& town);
void AddSounds(Town& town);

}  // namespace town::wiring
