#include "game/town/map/MapEntity.h"

#include "game/town/map/wiring/Map.h"
#include "game/town/map/wiring/Traffic.h"

namespace town::map {

// The order matters: a step may use what earlier ones have made, listeners hear in the order in which they came, and
// the map is taken down from the last to the first. Each step stands in the file of its topic, in `wiring/`. Those on
// which no other builds are tried, so that a fault in an ornament doesn't close the town.
MapEntity::MapEntity(const Ctx& ctx) {
  using namespace steps;
  Map map(*this, ctx);

  // What the features have in common.
  AddCompletions(map);
  LockInputWhileConfirming(map);
  AddPurchasing(map);
  map.Try(AddDevPurchasePanel);
  FollowModes(map);
  FanOutRefreshes(map);
  AddEditPanel(map);
  map.Try(InviteToNewDecors);

  // The land and what stands on it.
  AddDecorGrids(map);
  AddDistrictProgress(map);
  AddDistricts(map);
  CollectHideBubbleAreas(map);
  map.Try(AddMining);
  map.Try(MakeBillboardsOfDecors);
  AddDecors(map);
  AddTiles(map);

  // What goes on there.
  map.Try(AddVehicles);
  map.Try(AddCharacters);
  map.Try(AddBillboards);
  map.Try(AddDaytime);
  map.Try(AddRewardBubbles);
  map.Try(AddBubbles);
  map.Try(AddSeasonalTree);
  map.Try(AddEnvironmentWater);
  map.Try(AddPigeon);
  map.Try(AddCustomScreens);
  map.Try(AddInteractAreas);
  map.Try(AddDeveloperTools);
}

}  // namespace town::map
