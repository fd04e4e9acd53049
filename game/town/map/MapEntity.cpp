#include "game/town/map/MapEntity.h"

#include "game/town/map/wiring/Map.h"
#include "game/town/map/wiring/Traffic.h"

namespace town::map {

// The order matters: a step may use what earlier ones have made, listeners hear in the order in which they came, and
// the map is taken down from the last to the first. Each step stands in the file of its topic, in `wiring/`.
MapEntity::MapEntity(const Ctx& ctx) {
  using namespace steps;
  Map map(*this, ctx);

  // What the features have in common.
  AddCompletions(map);
  LockInputWhileConfirming(map);
  AddPurchasing(map);
  AddDevPurchasePanel(map);
  FollowModes(map);
  FanOutRefreshes(map);
  AddEditPanel(map);
  InviteToNewDecors(map);

  // The land and what stands on it.
  AddDecorGrids(map);
  AddDistrictProgress(map);
  AddDistricts(map);
  CollectHideBubbleAreas(map);
  AddMining(map);
  MakeBillboardsOfDecors(map);
  AddDecors(map);
  AddTiles(map);

  // What goes on there.
  AddVehicles(map);
  AddCharacters(map);
  AddBillboards(map);
  AddDaytime(map);
  AddRewardBubbles(map);
  AddBubbles(map);
  AddSeasonalTree(map);
  AddEnvironmentWater(map);
  AddPigeon(map);
  AddCustomScreens(map);
  AddInteractAreas(map);
}

}  // namespace town::map
