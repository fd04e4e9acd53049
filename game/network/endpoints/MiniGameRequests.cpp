/*
 * Names the keys of the mini-game request bodies and builds the query that goes with them.
 */
#include "game/network/endpoints/MiniGameRequests.h"

namespace network {

void MiniGameRequestParams::Fields(engine::Fields& f) {
  f("BusinessId", BusinessId);
  f("Level", Level);
}

void StartRandomRequestParams::Fields(engine::Fields& f) { f("MiniGameBusinessId", MiniGameBusinessId); }

RequestParamHelper MiniGameQuery(std::string_view businessId, std::optional<int> level) {
  auto query = RequestParamHelper().AddParam("miniGameBusinessId", businessId);
  // Without a level the parameter is left out, while a level of 0 is still sent.
  if (level) query.AddParam("level", std::to_string(*level));
  return query;
}

}  // namespace network
