/*
 * Turns a list of reward types into the fewest backend reads that cover it, and merges their
 * answers into one map of amounts. Each type is mapped to a reader function, and types that share
 * an answer share the function, so a set of function pointers is enough to start each read once.
 * The reads are awaited together, and an empty map among the results marks a failure.
 */
#include "game/town/resources/UserResourcesRequestFactory.h"

#include "engine/tasks/Combine.h"
#include "game/network/endpoints/MiniGameRequests.h"
#include "game/network/endpoints/PlayerRequests.h"

namespace town {

namespace {

using data::RewardMap;
using enum data::RewardType;

RewardMap AmountsIn(const data::ActionPoints& energy) { return {{ActionPoints, energy.CurrentAmount}}; }
RewardMap AmountsIn(const data::User& user) { return {{Experience, user.Experience}}; }
RewardMap AmountsIn(const data::UserGlintraInfo& info) {
  return {{GlintraPoints, info.UserGlintraPoints.PointsAmount}};
}

RewardMap AmountsIn(const data::Resources& wallet) {
  return {{Coins, wallet.CoinsAmount}, {Birds, wallet.BirdsAmount}, {Fish, wallet.FishAmount}};
}

RewardMap AmountsIn(const data::Match3Items& tools) {
  return {
      {Brush, tools.GetItemCount("BRUSH")}, {Eraser, tools.GetItemCount("ERASER")}, {Hook, tools.GetItemCount("HOOK")}};
}

// A missing answer becomes an empty map. That can't be mistaken for a player who has nothing,
// because each AmountsIn lists its types even when their amounts are 0.
template <class Request>
Task<RewardMap> ReadAmounts(Ref<network::INetworkClient> client) {
  auto answer = co_await Request(client).GetAsync();
  co_return answer ? AmountsIn(*answer) : RewardMap();
}

using AmountsReader = Task<RewardMap> (*)(Ref<network::INetworkClient>);

// Types in one answer must return the same instance, or that answer would be requested twice. A
// type without a reader gives null, and Request skips it.
AmountsReader ReaderOf(data::RewardType type) {
  switch (type) {
    case ActionPoints: return ReadAmounts<network::UserActionPointsRequest>;
    case Coins:
    case Birds:
    case Fish: return ReadAmounts<network::UserResourcesRequest>;
    case GlintraPoints: return ReadAmounts<network::UserGlintraInfoRequest>;
    case Experience: return ReadAmounts<network::UserRequest>;
    case Hook:
    case Brush:
    case Eraser: return ReadAmounts<network::Match3ItemsRequest>;
    default: return nullptr;
  }
}

}  // namespace

UserResourcesRequestFactory::UserResourcesRequestFactory(Ref<network::INetworkClient> networkClient)
    : _networkClient(std::move(networkClient)) {}

Task<std::pair<RewardMap, bool>> UserResourcesRequestFactory::Request(std::vector<data::RewardType> rewardTypes) {
  std::set<AmountsReader> started;
  std::vector<Task<RewardMap>> reads;
  for (auto type : rewardTypes) {
    auto read = ReaderOf(type);
    // For Coins, Birds and Hook this starts two reads: Birds finds the reader of Coins already in
    // the set.
    if (read && started.insert(read).second) reads.push_back(read(_networkClient));
  }
  RewardMap all;
  auto answers = co_await WhenAll(std::move(reads));
  // The readers' types don't overlap, so insert, which keeps the first entry for a key, drops
  // nothing here.
  for (auto& amounts : answers) all.insert(amounts.begin(), amounts.end());
  // With no reads at all, as for a list of types without readers, this is true: nothing has
  // failed.
  co_return {all, std::ranges::none_of(answers, &RewardMap::empty)};
}

}  // namespace town
