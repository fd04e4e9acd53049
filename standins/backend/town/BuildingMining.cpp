#include "standins/backend/Route.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Wallet.h"
#include "standins/backend/town/RegionMap.h"

// Buildings on the older town's map earn something again and again, those of one kind together.
namespace standins::backend {

namespace {

struct BuildingMiningRules {
  void Fields(engine::Fields& f) {
    f("Period", Period);
    f("Rewards", Rewards);
  }

  TimeSpan Period{};
  // By the size of their plots.
  std::map<int64_t, Loot> Rewards;
};

// By the ids of the buildings' descriptions.
struct BuildingMines {
  void Fields(engine::Fields& f) { f("EmptyUntil", EmptyUntil); }

  std::map<int64_t, DateTime> EmptyUntil;
};

struct Mine {
  // Of the first building.
  int64_t Id = 0;
  int64_t MetaId = 0;
  Loot Reward;
};

struct MiningIds {
  void Fields(engine::Fields& f) { f("miningIds", Ids, FieldOption::Required); }

  std::vector<int64_t> Ids;
};

// Those in which something waits.
std::vector<Mine> MinesOf(Call& call) {
  auto& rewards = call.Rules<BuildingMiningRules>().Rewards;
  auto& emptyUntil = call.State<BuildingMines>().EmptyUntil;
  std::vector<Mine> mines;
  for (auto& product : DescribeProducts(call)) {
    auto& meta = product["metaData"];
    int64_t metaId = meta["id"];
    auto reward = rewards.find(meta["size"].get<int64_t>());
    bool isEmpty =
        emptyUntil.contains(metaId) && !call.HasCome(emptyUntil.at(metaId), call.Rules<BuildingMiningRules>().Period);
    if (product["spot"] == "" || reward == rewards.end() || isEmpty) continue;
    if (std::ranges::count(mines, metaId, &Mine::MetaId) == 0) mines.push_back({product["id"], metaId, reward->second});
  }
  return mines;
}

Json Describe(const std::vector<Mine>& mines) {
  Json all = Json::array();
  for (auto& mine : mines) {
    all.push_back({{"id", mine.Id}, {"immovableMetaId", mine.MetaId}, {"lootBundle", DescribeBundle(mine.Reward)}});
  }
  return all;
}

std::vector<Mine> MinesInBody(Call& call) {
  auto mines = MinesOf(call);
  auto ids = call.Body<MiningIds>().Ids;
  std::erase_if(mines, [&](const Mine& mine) { return std::ranges::count(ids, mine.Id) == 0; });
  return mines;
}

}  // namespace

RULES(BuildingMiningRules)
STATE(BuildingMines)

ROUTE(Get, "v1/mining/available") { return Describe(MinesOf(call)); }

ROUTE(Post, "v1/mining/available") { return Describe(MinesInBody(call)); }

// Empty ones give nothing. The player may have claimed them before, without hearing of it.
ROUTE(Post, "v1/mining/claim-batch") {
  for (auto& mine : MinesInBody(call)) {
    call.State<BuildingMines>().EmptyUntil[mine.MetaId] = call.Now() + call.Rules<BuildingMiningRules>().Period;
    Grant(call, mine.Reward);
  }
  return {{"glaringUserState", {{"resources", DescribeResources(call)}, {"currentLevel", DescribeLevel(call)}}}};
}

}  // namespace standins::backend
