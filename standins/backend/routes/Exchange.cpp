/*
 * Lists the trader's offers and carries out a trade. Both routes ask the same two questions,
 * whether the landing is running and whether the offer has returned. A trade notes its time by the
 * offer's id, and the next answer is worked out from that.
 */
#include "standins/backend/Route.h"
#include "standins/backend/routes/Landings.h"
#include "standins/backend/routes/Loot.h"

// The trader of the older town, who takes coins for points.
namespace standins::backend {

namespace {

struct ExchangeRules {
  struct Offer {
    void Fields(engine::Fields& f) {
      f("Id", Id);
      f("Price", Price);
      f("Goods", Goods);
    }

    std::string Id;
    Loot Price, Goods;
  };

  void Fields(engine::Fields& f) {
    f("Returns", Returns);
    f("Offers", Offers);
  }

  // So long after the player has taken it, an offer is there again.
  TimeSpan Returns{};
  std::vector<Offer> Offers;
};

struct Exchanges {
  void Fields(engine::Fields& f) { f("Taken", Taken); }

  // By the offers' ids, when the player took them last.
  std::map<std::string, DateTime> Taken;
};

bool IsThere(Call& call) { return IsLandingRunning(call, "trader"); }

bool IsAvailable(Call& call, const ExchangeRules::Offer& offer) {
  auto& taken = call.State<Exchanges>().Taken;
  auto last = taken.find(offer.Id);
  TimeSpan returns = call.Rules<ExchangeRules>().Returns;
  // An offer never taken has no entry and is there at once. With a return of six hours, one taken
  // at 12:00 is due at 18:00.
  return last == taken.end() || call.HasCome(last->second + returns, returns);
}

}  // namespace

RULES(ExchangeRules)
STATE(Exchanges)

ROUTE(Get, "v1/exchange/offers") {
  Json offers = Json::array();
  // A trader who is away is no error here: the list is just empty.
  if (!IsThere(call)) return offers;
  for (auto& offer : call.Rules<ExchangeRules>().Offers) {
    offers.push_back({{"id", offer.Id},
                      {"buy", {{"coins", offer.Price.Coins}}},
                      {"sell", {{"glintraPoints", offer.Goods.Points}}},
                      {"isAvailable", IsAvailable(call, offer)}});
  }
  return offers;
}

ROUTE_OF(HttpResponse, Post, "v1/exchange/offers/{offer}", Player) {
  auto id = call.Path("offer");
  auto& offers = call.Rules<ExchangeRules>().Offers;
  auto offer = std::ranges::find(offers, id, &ExchangeRules::Offer::Id);
  if (offer == offers.end()) throw Refusal("no-such-offer", id);
  // Asked again, since things may have changed after the list was sent.
  if (!IsThere(call) || !IsAvailable(call, *offer)) throw Refusal("offer-is-gone", id);
  // If the charge throws, neither the goods nor the time are reached.
  Charge(call, offer->Price);
  Grant(call, offer->Goods);
  call.State<Exchanges>().Taken[id] = call.Now();
  return {.Status = 204};
}

}  // namespace standins::backend
