/*
 * Holds what the ground steps make and later steps read; the first four Refs stay empty until
 * their steps have run.
 */
#pragma once

#include "engine/streams/Collection.h"
#include "game/core/entity/Topic.h"
#include "game/town/map/completion/DistrictCompletionsLogic.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/districts/DistrictsEntity.h"

namespace town::map {
class TilesEntity;
}

namespace town::map::steps {

class Map;

// The districts, and what others build on.
struct SharedLand : Topic {
  Ref<DistrictCompletionsLogic> Completions;
  Ref<IDecorGrids> DecorGrids;
  Ref<DistrictsEntity> Districts;
  Ref<TilesEntity> Tiles;
  // This one is there from the start and is refilled in place, so it can be handed out before the
  // districts exist.
  Ref<Collection<Ref<Collider>>> BubbleVisibilityBounds = Share();
};

void AddCompletions(Map& map);
void AddDecorGrids(Map& map);
void AddDistricts(Map& map);
void CollectHideBubbleAreas(Map& map);
void AddTiles(Map& map);
void AddDaytime(Map& map);
void AddEnvironmentWater(Map& map);

}  // namespace town::map::steps
