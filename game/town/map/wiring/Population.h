#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Dictionary.h"
#include "game/core/entity/Topic.h"
#include "game/town/population/characters/EmojiConfig.h"
#include "game/town/population/characters/behavior/CharacterWorldEvent.h"
#include "game/town/population/trade/TradeServices.h"

namespace town::map::steps {

class Map;

// The people, and what passes between them and the rest of the map.
struct SharedPopulation : Topic {
  // By the ids of their map items.
  Ref<Dictionary<int64_t, Ref<Transform>>> CharactersTransforms = Share();
  Ref<Command<population::EmojiConfig>> ShowEmoji = Share();
  Ref<Command<population::CharacterWorldEvent>> WorldEvent = Share();
};

void InviteToNewDecors(Map& map);
void AddCharacters(Map& map);

// For people or for vehicles. In the developers' town the backend isn't asked.
population::TradeServices TradeIn(const Map& map, data::MapItemType type);

}  // namespace town::map::steps
