#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/trader/ExchangeOffer.h"

namespace legacy {

// Asks the backend what the trader has.
class TraderOffersRequestLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Collection<ExchangeOffer>> ExchangeOffers;
    Ref<Property<bool>> HasExchangeOffers;
  };

  explicit TraderOffersRequestLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Until it has answered there are none, and after a failure neither. Answers whether they have come.
  Task<bool> LoadOffers();

 private:
  const Ctx _ctx;
  int _load = 0;
};

}  // namespace legacy
