/*
 * Keeps the promo codes a player has won and tells what they are worth. Minting appends a code
 * with its own moment of expiry to the player's state. The list, the header and the warning are
 * worked out from that state and the rules when they are asked for. A won code stores no header or
 * link, so its service must stay among the offers for as long as a player holds one.
 */
#include "standins/backend/routes/Promocodes.h"

#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

struct PromocodeRules {
  struct Offer {
    void Fields(engine::Fields& f) {
      f("Header", Header);
      f("Link", Link);
      f("Lasts", Lasts);
    }

    std::string Header, Link;
    TimeSpan Lasts{};
  };

  void Fields(engine::Fields& f) {
    f("Offers", Offers);
    f("Warning", Warning);
  }

  std::map<std::string, Offer> Offers;
  TimeSpan Warning{};
};

struct Promocodes {
  struct Won {
    void Fields(engine::Fields& f) {
      f("Service", Service);
      f("Code", Code);
      f("Expires", Expires);
    }

    std::string Service, Code;
    DateTime Expires;
  };

  void Fields(engine::Fields& f) { f("Codes", Codes); }

  std::vector<Won> Codes;
};

int64_t UnixTimeOf(DateTime time) { return std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count(); }

}  // namespace

RULES(PromocodeRules)
STATE(Promocodes)

void MintPromocode(Call& call, const std::string& service) {
  // None that could be taken for another.
  constexpr std::string_view Letters = "ACEFHKMNPRTXY34679";
  // The prefix has five characters and the loop stops at eleven, so six are drawn.
  std::string code = "TOWN-";
  while (code.size() < 11) code += Letters[call.Luck().Int(0, int(Letters.size()))];
  // `at` throws for a service without an offer, and then no code is added.
  call.State<Promocodes>().Codes.push_back(
      {service, code, call.Now() + call.Rules<PromocodeRules>().Offers.at(service).Lasts});
}

const std::string& DescribeOffer(Call& call, const std::string& service) {
  return call.Rules<PromocodeRules>().Offers.at(service).Header;
}

bool HasExpiringPromocode(Call& call) {
  return std::ranges::any_of(call.State<Promocodes>().Codes, [&](auto& won) {
    // Without the first half, a code that ended yesterday would pass, as its negative remainder is
    // below any warning time. With a warning of three days, two days left count and exactly three
    // don't.
    return won.Expires >= call.Now() && won.Expires - call.Now() < call.Rules<PromocodeRules>().Warning;
  });
}

// Those that last longest come first. The older town shows them in this order.
ROUTE(Get, "v1/promocodes") {
  // A copy, so that sorting leaves the stored order alone.
  auto all = call.State<Promocodes>().Codes;
  std::ranges::sort(all, std::greater(), &Promocodes::Won::Expires);
  Json codes = Json::array();
  for (auto& won : all) {
    auto& offer = call.Rules<PromocodeRules>().Offers.at(won.Service);
    codes.push_back({
        {"service", won.Service},
        {"header", offer.Header},
        {"code", won.Code},
        {"link", offer.Link},
        {"expirationTimestamp", UnixTimeOf(won.Expires)},
    });
  }
  return {{"serverTimestamp", UnixTimeOf(call.Now())}, {"promocodes", codes}};
}

}  // namespace standins::backend
