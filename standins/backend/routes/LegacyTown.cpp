#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

// What the player had built before the present town.
struct LegacyTown {
  void Fields(engine::Fields& f) { f("Spots", Spots); }

  // The key of the asset on each.
  std::map<std::string, std::string> Spots;
};

}  // namespace

STATE(LegacyTown)

// The one question to which a refusal is an answer that the game expects.
ROUTE(Head, "v1/map/legacy/snapshot") {
  if (call.State<LegacyTown>().Spots.empty()) throw Refusal("no-legacy-town", "", Refusal::NotFound);
  return {};
}

ROUTE(Get, "v1/map/legacy/snapshot") {
  Json items = Json::array();
  for (auto& [spot, assetKey] : call.State<LegacyTown>().Spots) {
    items.push_back({{"assetKey", assetKey}, {"spot", {{"name", spot}}}});
  }
  return {{"items", items}};
}

}  // namespace standins::backend
