/*
 * Ties the map's modes to the visibility and pause switches, and spreads one refresh over the
 * parts that depend on it. The callbacks copy whole topics, whose Refs still lead to the same
 * properties and commands as the map's. FanOutRefreshes reads Completions, so it runs after
 * AddCompletions.
 */
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

void FollowModes(Map& map) {
  // A district is placed on a bare map.
  map.Keep(map.IsDistrictEditMode->Subscribe([switches = map.Switches](bool isEditing) {
    switches.IsVehiclesVisible->Set(!isEditing);
    switches.IsDecorsVisible->Set(!isEditing);
    switches.IsCharactersVisible->Set(!isEditing);
    // Both edit modes write this property, and the latest change decides.
    switches.IsBubblesVisible->Set(!isEditing);
    switches.SetTilesVisible->Execute(!isEditing, std::nullopt);
  }));
  map.Keep(map.IsDecorEditMode->Subscribe(
      [switches = map.Switches](bool isEditing) { switches.IsBubblesVisible->Set(!isEditing); }));
  map.Keep(map.IsMapPaused->Subscribe([switches = map.Switches](bool isPaused) {
    switches.IsVehiclesPaused->Set(isPaused);
    switches.IsCharactersPaused->Set(isPaused);
  }));
}

void FanOutRefreshes(Map& map) {
  auto refresh = map.Refresh;
  auto completions = map.Land.Completions;
  map.Keep(refresh.DistrictsRefreshMap->Subscribe([=](int64_t districtId) {
    refresh.Bridges->Execute();
    refresh.Platforms->Execute();
    refresh.Roads->Execute();
    refresh.Vehicles->Execute();
    // The grids go before the decors and the tiles, whose entities are both given them.
    refresh.DecorGrids->Execute();
    refresh.Decors->Execute();
    refresh.Tiles->Execute(districtId, completions->CompletionOf(districtId));
    refresh.Billboards->Execute();
    refresh.BubbleVisibilityBounds->Execute();
    refresh.Indicators->Execute();
    refresh.Mining->Execute(std::nullopt);
    refresh.Lightmap->Execute(districtId);
  }));
  map.Keep(refresh.DecorsRefreshMap->Subscribe([=](int64_t districtId, std::optional<float> completion) {
    // CompletionOf is called even when a completion came along, since value_or takes a ready
    // argument. A given 0 counts as a value and is passed on as 0.
    refresh.Tiles->Execute(districtId, completion.value_or(completions->CompletionOf(districtId)));
    refresh.Billboards->Execute();
  }));
}

}  // namespace town::map::steps
