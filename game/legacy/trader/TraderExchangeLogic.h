#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/trader/ExchangeOffer.h"

namespace legacy {

// Exchanges the first of the trader's offers.
class TraderExchangeLogic final : public BaseDisposable {
 public:
  static constexpr int CompleteStatusCode = 204;

  struct Ctx {
    Ref<ReadOnlyCollection<ExchangeOffer>> ExchangeOffers;
    // The player has agreed.
    Observable<> Exchange;
    Ref<Property<bool>> HasEnoughCoins;
    // It came to nothing, and nothing is paid.
    std::function<void()> ShowErrorScreen;
    // Answers whether the backend has told. Until then there are none.
    std::function<Task<bool>()> LoadOffers;
  };

  explicit TraderExchangeLogic(Ctx ctx);

  // Whether the player can afford it, as the screen opens.
  void CheckOffer();

 private:
  Task<> Exchange();
  // Answers whether the backend has exchanged it.
  Task<bool> RequestExchange(std::string offerId);
  Task<bool> IsGone(std::string offerId);
  void ShowReward(const ExchangeOffer& offer) const;

  const Ctx _ctx;
};

}  // namespace legacy
