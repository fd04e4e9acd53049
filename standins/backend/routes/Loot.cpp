#include "standins/backend/routes/Loot.h"

#include "standins/backend/Event.h"
#include "standins/backend/routes/Energy.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Promocodes.h"
#include "standins/backend/routes/Wallet.h"

namespace standins::backend {

namespace {

// One kind of loot, and where the player keeps it.
struct Pocket {
  const char* Name;
  int Loot::*Amount;
  int (*Get)(Call&);
  void (*Set)(Call&, int);
};

template <class Record, int Record::*Field>
constexpr Pocket PocketIn(const char* name, int Loot::*amount) {
  return {name, amount, [](Call& call) { return call.State<Record>().*Field; },
          [](Call& call, int value) { call.State<Record>().*Field = value; }};
}

constexpr Pocket Pockets[] = {
    PocketIn<Career, &Career::Experience>("Experience", &Loot::Experience),
    PocketIn<Wallet, &Wallet::Coins>("Coins", &Loot::Coins),
    PocketIn<Wallet, &Wallet::Birds>("Birds", &Loot::Birds),
    PocketIn<Wallet, &Wallet::Fish>("Fish", &Loot::Fish),
    PocketIn<Wallet, &Wallet::Points>("Points", &Loot::Points),
    {"Energy", &Loot::Energy, EnergyOf, SetEnergy},
};

}  // namespace

void Loot::Fields(engine::Fields& f) {
  for (auto& pocket : Pockets) f(pocket.Name, this->*pocket.Amount);
  f("Promocodes", Promocodes);
}

Json Grant(Call& call, const Loot& loot) {
  for (auto& pocket : Pockets) {
    int amount = loot.*pocket.Amount;
    if (amount <= 0) continue;
    pocket.Set(call, int(std::min<int64_t>(int64_t(pocket.Get(call)) + amount, std::numeric_limits<int>::max())));
    Tell(call, {"Earned", pocket.Name, amount});
  }
  for (auto& service : loot.Promocodes) MintPromocode(call, service);
  return DescribeDelivered(loot);
}

Json DescribeDelivered(const Loot& loot) {
  Json currencies = Json::array();
  for (auto [type, value] : {std::pair{"COINS", loot.Coins}, {"BIRDS", loot.Birds}, {"FISH", loot.Fish}}) {
    if (value > 0) currencies.push_back({{"type", type}, {"value", value}});
  }
  Json promocodes = Json::array();
  for (auto& service : loot.Promocodes) promocodes.push_back({{"service", service}});
  return {
      {"experience", loot.Experience}, {"glintraPoints", loot.Points}, {"actionPoints", {{"points", loot.Energy}}},
      {"currencies", currencies},      {"promocodes", promocodes},
  };
}

Json DescribePromised(const Loot& loot) {
  Json promised = DescribeDelivered(loot);
  promised["glintraPoints"] = {{"amount", loot.Points}};
  promised["hasPoints"] = loot.Points > 0;
  return promised;
}

void Charge(Call& call, const Loot& price) {
  for (auto& pocket : Pockets) {
    int amount = price.*pocket.Amount;
    if (amount <= 0) continue;
    int owned = pocket.Get(call);
    if (owned < amount) throw Refusal("not-enough", fmt::format("{}: {} of {}", pocket.Name, owned, amount));
    pocket.Set(call, owned - amount);
    Tell(call, {"Spent", pocket.Name, amount});
  }
}

}  // namespace standins::backend
