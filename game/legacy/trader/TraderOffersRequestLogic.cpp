/*
 * Loads the trader's offers and turns those that are available into the form the other logics use.
 * The shared collection is emptied first and filled only from the latest answer.
 */
#include "game/legacy/trader/TraderOffersRequestLogic.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"

namespace legacy {

namespace {

struct ExchangeOfferNetworkData {
  void Fields(engine::Fields& f) {
    f("id", Id);
    f("buy", Buy);
    f("sell", Sell);
    f("isAvailable", IsAvailable);
  }

  std::string Id;
  // What the player pays, and what they get.
  std::map<std::string, int> Buy, Sell;
  bool IsAvailable = false;
};

// A currency that isn't named counts as 0.
int AmountOf(const std::map<std::string, int>& amounts, const std::string& currency) {
  auto known = amounts.find(currency);
  return known == amounts.end() ? 0 : known->second;
}

// What the player pays is kept whole, while of what they get only glintra points and coins are
// taken over.
ExchangeOffer Read(ExchangeOfferNetworkData data) {
  api::RewardData reward{.GlintraPoints = AmountOf(data.Sell, "glintraPoints"),
                         .Resources = AmountOf(data.Sell, "coins")};
  return {std::move(data.Id), std::move(reward), std::move(data.Buy)};
}

}  // namespace

Task<bool> TraderOffersRequestLogic::LoadOffers() {
  int load = ++_load;
  _ctx.ExchangeOffers->Clear();
  _ctx.HasExchangeOffers->Set(false);
  auto response = co_await The<api::Api>().Get<api::ApiGetExchangeOffers>()->Execute(api::Failures::Silent);
  // If a second load starts while the first waits, the first finds 2 instead of its own 1 and
  // leaves the collection to the second.
  if (IsDisposed() || load != _load) co_return false;
  if (response->StatusCode != 200) {
    Log::Warning("The trader's offers didn't come: {} {}", response->StatusCode, response->ErrorMessage);
    co_return false;
  }
  bool isRead = api::ReadJson(response->Bytes, "ApiGetExchangeOffers", [this](const Json& data) {
    for (auto& offer : FromJson<std::vector<ExchangeOfferNetworkData>>(data)) {
      if (offer.IsAvailable) _ctx.ExchangeOffers->Add(Read(std::move(offer)));
    }
  });
  // An answer may hold no available offer, so this can stay false though the load succeeded.
  _ctx.HasExchangeOffers->Set(_ctx.ExchangeOffers->Count() > 0);
  co_return isRead;
}

}  // namespace legacy
