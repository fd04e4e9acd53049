#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/decors/units/IDecorUnit.h"
#include "game/town/population/characters/behavior/CharacterWorldEvent.h"

namespace town::population {

// Calls the neighbours to come and admire each new decor.
class DecorPlacedEventLogic final : public BaseDisposable {
 public:
  DecorPlacedEventLogic(Ref<Command<CharacterWorldEvent>> worldEvent, Observable<map::NewDecorPlacedEvent> decorPlaced);
};

// For something at this place, whose longer side is so long.
CharacterWorldEvent MakeSightEvent(Vec3 position, int size);

}  // namespace town::population
