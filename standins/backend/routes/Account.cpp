#include "standins/backend/routes/Account.h"

#include "standins/backend/Route.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Wallet.h"
#include "standins/backend/town/RegionMap.h"

namespace standins::backend {

STATE(Account)

void Account::Fields(engine::Fields& f) {
  f("Name", Name);
  f("Email", Email);
  f("Face", Face);
  f("Country", Country);
  f("HasGlintra", HasGlintra);
  f("IsNewToGlintra", IsNewToGlintra);
}

ROUTE(Get, "v1/user") {
  return {
      {"id", std::to_string(call.UserId())},
      // The game keeps this and the progress of the level in one counter, so both count from the level's beginning.
      {"experience", LevelOf(call).Current},
      {"country", call.State<Account>().Country},
      {"availableRegions", OpenRegionsOf(call)},
  };
}

// What the player may send to others, who then name it when they start.
ROUTE(Get, "v1/user/invite-code") { return {{"inviteCode", fmt::format("TOVNIK{}", call.UserId())}}; }

ROUTE(Get, "v1/user/glintra-info") {
  return {
      {"hasGlintra", call.State<Account>().HasGlintra},
      {"isTemporaryGlintraActivated", call.State<Account>().IsNewToGlintra},
      {"userGlintraPoints", {{"pointsAmount", call.State<Wallet>().Points}}},
  };
}

}  // namespace standins::backend
