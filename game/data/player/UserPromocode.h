#pragma once

#include "game/data/loot/LootPieces.h"

namespace data {

// The promo codes that the player has won. Times are Unix seconds.
struct UserPromocode {
  struct Promocode {
    using Service = PromocodeOwnerService;

    Service ServiceType = Service::NONE;
    std::string Header;
    std::string Code;
    std::string Link;
    int64_t ExpirationTimestamp = 0;

    void Fields(engine::Fields& f);
  };

  int64_t ServerTimestamp = 0;
  std::vector<Promocode> Promocodes;

  void Fields(engine::Fields& f);
};

}  // namespace data
