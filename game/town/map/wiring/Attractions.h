#pragma once

#include "engine/scene/Transform.h"
#include "game/core/entity/Topic.h"

namespace town::map::steps {

class Map;

// What there is to tap and to come back for.
struct SharedAttractions : Topic {
  // A bubble over a place: its id, the key of its view, and whether it comes or goes with an animation.
  Ref<Command<Ref<Transform>, std::string, std::string, bool>> SimpleShowBubble = Share();
  Ref<Command<std::string, bool>> SimpleHideBubble = Share();
};

void AddMining(Map& map);
void AddSeasonalTree(Map& map);
void AddPigeon(Map& map);
void AddCustomScreens(Map& map);

}  // namespace town::map::steps
