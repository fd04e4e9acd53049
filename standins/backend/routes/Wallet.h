#pragma once

#include "standins/backend/Call.h"

namespace standins::backend {

// What the player has to pay with. It changes through `Grant` and `Charge` alone.
struct Wallet {
  void Fields(engine::Fields& f);

  int Coins = 0;
  int Birds = 0;
  int Fish = 0;
  int Points = 0;
};

Json DescribeResources(Call& call);

}  // namespace standins::backend
