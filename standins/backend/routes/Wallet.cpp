/*
 * Keeps a player's balances as one state record and describes them to the game as JSON; Points are
 * stored with the rest but left out of that answer.
 */
#include "standins/backend/routes/Wallet.h"

#include "standins/backend/Route.h"

namespace standins::backend {

STATE(Wallet)

void Wallet::Fields(engine::Fields& f) {
  f("Coins", Coins);
  f("Birds", Birds);
  f("Fish", Fish);
  f("Points", Points);
}

Json DescribeResources(Call& call) {
  auto& wallet = call.State<Wallet>();
  return {
      {"userId", call.UserId()},
      {"coinsAmount", wallet.Coins},
      {"birdsAmount", wallet.Birds},
      {"fishAmount", wallet.Fish},
      // The older town has one currency.
      {"resourcesAmount", wallet.Coins},
  };
}

ROUTE(Get, "v1/user/resources") { return DescribeResources(call); }

}  // namespace standins::backend
