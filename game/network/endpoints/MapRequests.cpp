/*
 * Turns the answer with the older town into a map from spot name to asset key, and names the body
 * fields of the two requests that move an item.
 */
#include "game/network/endpoints/MapRequests.h"

#include "engine/base/Utf8.h"

namespace network {

namespace {

// Takes the task by value, so that it lives in the coroutine's own frame during the wait.
Task<LegacyMapGetRequest::AssetKeysBySpot> ShortFormOf(Task<std::optional<data::LegacyMap>> answer) {
  auto map = co_await answer;
  if (!map || !map->Items) throw BadData("The snapshot of the older town has no items");
  LegacyMapGetRequest::AssetKeysBySpot assetKeys;
  for (auto& [assetKey, spot] : *map->Items) {
    // An item without a spot is left out. `emplace` keeps the first entry and reports false for a
    // second: with `a` and `b` both on `s1`, it throws at `b`.
    if (spot && !assetKeys.emplace(spot->Name, assetKey).second) {
      throw BadData(fmt::format("The snapshot of the older town has two items on the spot '{}'", Excerpt(spot->Name)));
    }
  }
  co_return assetKeys;
}

}  // namespace

void MapItemMoveRequest::DecorMoveRequest::Fields(engine::Fields& f) {
  f("startedCell", StartedCell);
  f("districtMapItemId", DistrictMapItemId);
  f("type", Type, FieldOption::EnumByName);
}

void MapItemMoveRequest::DistrictMoveRequest::Fields(engine::Fields& f) {
  f("placedCoordinate", PlacedCoord);
  f("type", Type, FieldOption::EnumByName);
}

Task<LegacyMapGetRequest::AssetKeysBySpot> LegacyMapGetRequest::GetAsyncMini() const { return ShortFormOf(GetAsync()); }

}  // namespace network
