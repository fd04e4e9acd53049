#pragma once

#include "game/core/entity/Topic.h"

namespace town::map::steps {

class Map;

// What is seen of the map, and what moves on it.
struct SharedSwitches : Topic {
  Ref<Property<bool>> IsVehiclesVisible = Share(true);
  Ref<Property<bool>> IsDecorsVisible = Share(true);
  Ref<Property<bool>> IsCharactersVisible = Share(true);
  Ref<Property<bool>> IsBubblesVisible = Share(true);
  // Of one district, or of all.
  Ref<Command<bool, std::optional<int64_t>>> SetTilesVisible = Share();

  Ref<Property<bool>> IsVehiclesPaused = Share();
  Ref<Property<bool>> IsCharactersPaused = Share();
};

// What has to be worked out again after a change. Numbers are the id of a district and its completion.
struct SharedRefreshes : Topic {
  // The changes: a district has come, its decors are others, its tiles are to go.
  Ref<Command<int64_t>> DistrictsRefreshMap = Share();
  Ref<Command<int64_t, std::optional<float>>> DecorsRefreshMap = Share();
  Ref<Command<int64_t>> ClearMap = Share();

  Ref<Command<>> DecorGrids = Share();
  Ref<Command<>> Decors = Share();
  Ref<Command<>> Bridges = Share();
  Ref<Command<>> Platforms = Share();
  Ref<Command<>> Roads = Share();
  Ref<Command<>> Vehicles = Share();
  Ref<Command<>> NavMeshes = Share();
  Ref<Command<int64_t, float>> Tiles = Share();
  Ref<Command<>> Billboards = Share();
  Ref<Command<>> Indicators = Share();
  Ref<Command<std::optional<int64_t>>> Mining = Share();
  Ref<Command<int64_t>> Lightmap = Share();
  Ref<Command<>> BubbleVisibilityBounds = Share();
};

void FollowModes(Map& map);
void FanOutRefreshes(Map& map);

}  // namespace town::map::steps
