#pragma once

#include "engine/data/Fields.h"

namespace data {

// What the player has of each currency.
struct Resources {
  int64_t UserId = 0;
  int CoinsAmount = 0;
  int BirdsAmount = 0;
  int FishAmount = 0;

  void Fields(engine::Fields& f);
};

}  // namespace data
