/*
 * Ties the player's level, subscription, points and coins to what the map shares. AddProgress
 * hands the shared Progress and Coins to those that work with them, and the two Follow steps turn
 * news into a command or a property.
 */
#include "game/legacy/scene/wiring/Player.h"

#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/UserProgressEntity.h"
#include "game/legacy/plaque/NativePlaqueRefresh.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

// A new level may change the seasons. The first value is none, the second the level that the player came with.
void FollowLevel(RegionMap& map) {
  // If the values are none, 7 and 8, Skip(2) passes over none and 7, and 8 is the first to execute
  // the update.
  map.Keep(
      map.Player.Progress->Level->Skip(2).Subscribe([update = map.UpdateSeasonalEventsData] { update->Execute(); }));
}

void FollowSubscription(RegionMap& map) {
  map.Keep(map.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe([&map] {
    auto points = The<api::ApiData>().Get<api::GlintraPointsParser>();
    // The subscription comes before the request, so that the answer can't arrive unheard. First
    // takes one answer for each known id.
    map.Keep(points->DataChanged().First().Subscribe(
        [&map](auto& known) { map.Player.HasGlintraSubscription->Set(known.HasGlintra); }));
    points->RequestAnew(api::Failures::Silent);
  }));
}

void AddProgress(RegionMap& map) {
  map.Add<api::UserProgressEntity>(
      {.UserProgress = map.Player.Progress, .AllUserRewardsClaimed = map.Player.AllUserRewardsClaimed});
  map.Keep(New<api::CoinsEntity>(map.Player.Coins));
}

void AddPlaqueRefresh(RegionMap& map) {
  if (map.IsOn("toggle-repeated-native-plaque-refresh")) map.Keep(New<NativePlaqueRefresh>());
}

}  // namespace legacy::wiring
