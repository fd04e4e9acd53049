/*
 * Serves the daily rewards of districts. The tags of a district's model choose its tiers, its
 * completion decides which of them count, and their rewards are added up. Collecting stores the
 * end of the current period for that district, and until then it counts as empty; the routes that
 * describe a district and the one that collects share this check.
 */
#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/town/Town.h"

// Once in a period, a district gives the rewards of all the tiers that its completion has reached.
namespace standins::backend {

namespace {

// The game counts completion in ten-thousandths here.
constexpr int LevelsPerPercent = 100;

struct MiningRules {
  struct Tier {
    void Fields(engine::Fields& f) {
      f("Percent", Percent);
      f("Reward", Reward);
    }

    // The tier is reached at exactly this completion too.
    int Percent = 0;
    Loot Reward;
  };

  void Fields(engine::Fields& f) {
    f("PeriodStart", PeriodStart);
    f("Tiers", Tiers);
  }

  // After midnight, UTC.
  TimeSpan PeriodStart{};
  // By the tags of districts.
  std::map<std::string, std::vector<Tier>> Tiers;
};

struct Mines {
  void Fields(engine::Fields& f) { f("EmptyUntil", EmptyUntil); }

  // By the ids of districts. One that was never collected has no entry and so isn't empty.
  std::map<int64_t, DateTime> EmptyUntil;
};

DateTime EndOfPeriod(Call& call) {
  TimeSpan start = call.Rules<MiningRules>().PeriodStart;
  // Shifting by the start makes periods fall on whole days. With a start of 21:00, 20:00 on 3
  // March becomes 23:00 on the 2nd, and the end is 21:00 on the 3rd. At 21:00 sharp the next
  // period has begun, and the end is a day later.
  return std::chrono::floor<std::chrono::days>(call.Now() - start) + std::chrono::days(1) + start;
}

const District& DistrictInPath(Call& call) {
  auto* district = TownOf(call).FindDistrict(call.Path<int64_t>("id"));
  if (!district) throw Refusal("no-such-district");
  return *district;
}

std::vector<MiningRules::Tier> TiersOf(Call& call, const District& district) {
  auto& tiers = call.Rules<MiningRules>().Tiers;
  // The first tag that has tiers wins, so the order of a model's tags matters. Without such a tag
  // the district never gives anything.
  for (auto& tag : call.Rules<Catalogue>().OfModel(district.Item).Model.Tags) {
    if (tiers.contains(tag)) return tiers.at(tag);
  }
  return {};
}

// Nothing when no tier is reached, or this period's was collected.
std::optional<Loot> WaitingIn(Call& call, const District& district) {
  auto& emptyUntil = call.State<Mines>().EmptyUntil;
  bool isEmpty = emptyUntil.contains(district.Id) && !call.HasCome(emptyUntil.at(district.Id), std::chrono::days(1));
  if (isEmpty) return std::nullopt;
  std::optional<Loot> waiting;
  for (auto& tier : TiersOf(call, district)) {
    // The tiers needn't be sorted. At 60 percent, tiers of 25 and 50 are added up and one of 75 is
    // left out.
    if (tier.Percent <= CompletionOf(call.Rules<Catalogue>(), district))
      waiting = waiting.value_or(Loot()) + tier.Reward;
  }
  return waiting;
}

// The status doesn't tell why nothing waits: a district below its lowest tier is
// "REWARD_COLLECTED" as well.
Json DescribeMining(Call& call, const District& district) {
  return {
      {"districtId", district.Id},
      {"districtConstructionLevel", CompletionOf(call.Rules<Catalogue>(), district) * LevelsPerPercent},
      {"status", WaitingIn(call, district) ? "AVAILABLE" : "REWARD_COLLECTED"},
      {"expiredAt", std::chrono::floor<std::chrono::seconds>(EndOfPeriod(call)).time_since_epoch().count()},
  };
}

Json DescribePossible(const Loot& loot) {
  return {{"experience", loot.Experience},
          {"actionPoints", loot.Energy},
          {"currencies", DescribePromised(loot).at("currencies")}};
}

}  // namespace

RULES(MiningRules)
STATE(Mines)

ROUTE(Get, "v1/district/mining") {
  Json all = Json::array();
  for (auto& district : TownOf(call).Districts) all.push_back(DescribeMining(call, district));
  return all;
}

ROUTE(Get, "v1/district/{id}/mining") { return DescribeMining(call, DistrictInPath(call)); }

// An empty one gives nothing, for the game's clock may run a little ahead.
ROUTE(Post, "v1/district/{id}/mining") {
  auto& district = DistrictInPath(call);
  // Has to be asked before the end of the period is stored, or the district would already count as
  // empty. Nothing is stored when nothing waits, so a tier reached later in the same period can
  // still be collected.
  auto waiting = WaitingIn(call, district);
  if (waiting) call.State<Mines>().EmptyUntil[district.Id] = EndOfPeriod(call);
  return Grant(call, waiting.value_or(Loot()));
}

ROUTE(Get, "v1/district/{id}/mining/possible-rewards") {
  Json tiers = Json::array();
  // Tells of tiers not yet reached too, and of those already collected.
  for (auto& tier : TiersOf(call, DistrictInPath(call))) {
    tiers.push_back({{"districtConstructionLevel", tier.Percent * LevelsPerPercent},
                     {"possibleRewards", Json::array({DescribePossible(tier.Reward)})}});
  }
  return tiers;
}

}  // namespace standins::backend
