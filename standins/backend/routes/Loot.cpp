/*
 * Pays loot out to the player, takes prices from them and describes both for the game. A table
 * ties each numeric field of a Loot to the place where the player's own amount is kept, and
 * reading rules, adding, granting and charging all loop over it. Promo codes and chests are lists
 * and are handled beside the table. The descriptions name their fields one by one, so a new row in
 * the table doesn't show up in them by itself.
 */
#include "standins/backend/routes/Loot.h"

#include "standins/backend/Event.h"
#include "standins/backend/minigames/Belongings.h"
#include "standins/backend/routes/Energy.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Promocodes.h"
#include "standins/backend/routes/Wallet.h"

namespace standins::backend {

namespace {

// One kind of loot, and where the player keeps it.
struct Pocket {
  // Serves as the key in the data and as the subject of the events, so other code depends on it: a
  // new level is only noticed under "Experience".
  const char* Name;
  int Loot::* Amount;
  int (*Get)(Call&);
  void (*Set)(Call&, int);
};

// The field is a template argument, so the lambdas capture nothing and can turn into the plain
// function pointers that a Pocket holds.
template <class Record, int Record::* Field>
constexpr Pocket PocketIn(const char* name, int Loot::* amount) {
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
    PocketIn<Belongings, &Belongings::Erasers>("Erasers", &Loot::Erasers),
    PocketIn<Belongings, &Belongings::Brushes>("Brushes", &Loot::Brushes),
    PocketIn<Belongings, &Belongings::Hooks>("Hooks", &Loot::Hooks),
};

// A booster that is delivered is a thing with an id, and no longer only a name.
Json DescribeDelivered(const Loot& loot) {
  // Ids count from 1 in each answer: two erasers and a hook become ERASER 1, ERASER 2 and HOOK 3.
  Json delivered = DescribeBundle(loot);
  int id = 0;
  for (Json& booster : delivered["match3Items"]) booster = {{"type", booster}, {"id", ++id}};
  return delivered;
}

}  // namespace

void Loot::Fields(engine::Fields& f) {
  for (auto& pocket : Pockets) f(pocket.Name, this->*pocket.Amount);
  f("Promocodes", Promocodes);
  f("Chests", Chests);
}

Loot operator+(Loot lhs, const Loot& rhs) {
  for (auto& pocket : Pockets) lhs.*pocket.Amount += rhs.*pocket.Amount;
  // Duplicates are kept, since each entry stands for one piece: the same chest twice is two
  // chests.
  for (auto list : {&Loot::Promocodes, &Loot::Chests}) std::ranges::copy(rhs.*list, std::back_inserter(lhs.*list));
  return lhs;
}

// An empty loot changes nothing and still gives a full description, which is how a repeated claim
// is answered.
Json Grant(Call& call, const Loot& loot) {
  for (auto& pocket : Pockets) {
    int amount = loot.*pocket.Amount;
    if (amount <= 0) continue;
    // Adds in 64 bits and stops at the largest int, so 2147483640 and 10 more make 2147483647
    // instead of overflowing.
    pocket.Set(call, int(std::min<int64_t>(int64_t(pocket.Get(call)) + amount, std::numeric_limits<int>::max())));
    // Has to come after the new amount is stored: the level check takes the event's amount off the
    // present experience to find the level before.
    Tell(call, {"Earned", pocket.Name, amount});
  }
  for (auto& service : loot.Promocodes) MintPromocode(call, service);
  for (auto& chest : loot.Chests) ++call.State<Belongings>().Chests[chest];
  return DescribeDelivered(loot);
}

Json DescribeBundle(const Loot& loot) {
  Json currencies = Json::array();
  for (auto [type, value] : {std::pair{"COINS", loot.Coins}, {"BIRDS", loot.Birds}, {"FISH", loot.Fish}}) {
    if (value > 0) currencies.push_back({{"type", type}, {"value", value}});
  }
  Json promocodes = Json::array();
  for (auto& service : loot.Promocodes) promocodes.push_back({{"service", service}});
  Json boosters = Json::array(), chests = Json::array();
  // Boosters are listed piece by piece, so two erasers are two entries. Currencies have one entry
  // with a value, and none at zero.
  for (auto [type, count] : {std::pair{"ERASER", loot.Erasers}, {"BRUSH", loot.Brushes}, {"HOOK", loot.Hooks}}) {
    for (int i = 0; i < count; ++i) boosters.push_back(type);
  }
  for (auto& chest : loot.Chests) chests.push_back({{"owner", "MERGE_TWO"}, {"externalId", chest}});
  return {
      {"experience", loot.Experience},
      {"glintraPoints", loot.Points},
      {"actionPoints", {{"points", loot.Energy}}},
      {"currencies", currencies},
      // The coins once more, for the older town and the arcade games.
      {"resources", loot.Coins},
      {"promocodes", promocodes},
      {"match3Items", boosters},
      {"externalLootPieces", chests},
  };
}

Json DescribePromised(const Loot& loot) {
  Json promised = DescribeBundle(loot);
  // Replaces the plain number with an object, so 8 points become an amount of 8 inside it.
  promised["glintraPoints"] = {{"amount", loot.Points}};
  promised["hasPoints"] = loot.Points > 0;
  return promised;
}

void Charge(Call& call, const Loot& price) {
  for (auto& pocket : Pockets) {
    int amount = price.*pocket.Amount;
    if (amount <= 0) continue;
    int owned = pocket.Get(call);
    // Having exactly the price is enough and leaves zero.
    if (owned < amount) throw Refusal("not-enough", fmt::format("{}: {} of {}", pocket.Name, owned, amount));
    pocket.Set(call, owned - amount);
    Tell(call, {"Spent", pocket.Name, amount});
  }
}

}  // namespace standins::backend
