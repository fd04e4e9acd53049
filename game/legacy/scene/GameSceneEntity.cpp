#include "game/legacy/scene/GameSceneEntity.h"

#include "engine/frame/Clock.h"
#include "game/legacy/scene/wiring/Mining.h"
#include "game/legacy/scene/wiring/Puzzle.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/scene/wiring/Scenery.h"
#include "game/legacy/scene/wiring/Shuffle.h"
#include "game/legacy/scene/wiring/UserInterface.h"

namespace legacy {

using namespace wiring;

// The order matters: a step may use what earlier ones have made, listeners hear in the order in which they came, and
// the town is taken down from the last to the first. Each step stands in the file of its topic, in `wiring/`. Those on
// which no other builds are tried: without what they add, there is still a town.
GameSceneEntity::GameSceneEntity(const Ctx& ctx) : _map(new RegionMap(*this, ctx)) {
  auto& map = *_map;
  The<Clock>().SetTimeScale(1);

  // The land, and how it is seen.
  AddCamera(map);
  AddRegions(map);
  map.Try(AddDaytime);
  AddMenuCanvas(map);
  map.Try(AddWebPages);

  // The player and what they own.
  FollowLevel(map);
  FollowSubscription(map);
  map.Try(AddTraffic);
  map.Try(AddCharacters);
  AddProducts(map);
  AddDistricts(map);
  map.Keep(
      ctx.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe([&map] { AddProgress(map); }));

  map.Try(AddPadlocks);
  map.Try(AddTrader);
  map.Try(AddRewards);
  AddUserInterface(map);

  map.Try(AddSeasonLooks);
  map.Try(AddAirplane);
  map.Try(AddPromoObjects);
  map.Try(AddBillboards);

  map.Try(AddMining);
  map.Try(AddServiceStars);
  map.Try(AddBubbles);
  map.Try(AddPinatas);
  map.Try(AddSnowman);

  OpenRegions(map);
  map.Try(AddTerminals);
  map.Try(AddPlaqueRefresh);
  StartMenus(map);
  map.Try(AddShuffle);
  map.Try(AddReviewRequests);
  map.Try(AddGameEvents);
  map.Try(AddPuzzle);
  map.Try(AddDeveloperTools);
}

GameSceneEntity::~GameSceneEntity() = default;

}  // namespace legacy
