/*
 * Fills the shared counters from which the claim rolls on. The functions here write into the same
 * statics and read the records of the api parsers; a counter without a record stays as it was. One
 * takes the amounts as they are, one takes a granted reward off them, and the last asks for new
 * records and then goes through the second.
 */
#include "game/legacy/rewards/claim/RewardScreenStatics.h"

#include "engine/tasks/Combine.h"
#include "game/api/parsers/Ask.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"

namespace legacy {

namespace {

// What the game knows, however old. Only without anything the backend is asked.
template <class Parser>
Task<std::optional<typename Parser::Record>> GetKnown() {
  auto& known = The<api::ApiData>().Get<Parser>()->GetLoadedData();
  return known ? Task<std::optional<typename Parser::Record>>::Done(known) : api::Ask<Parser>(true);
}

}  // namespace

Task<> LockResourcesCount() {
  auto& locked = The<RewardScreenStatics>();
  if (auto energy = co_await GetKnown<api::ActionPointsParser>()) {
    locked.LockedEnergy = energy->CurrentAmount;
  }
  if (auto coins = co_await GetKnown<api::ResourcesParser>()) {
    locked.LockedCoins = coins->ResourcesAmount;
  }
  if (auto points = co_await GetKnown<api::GlintraPointsParser>()) {
    locked.LockedGlintra = points->PointsAmount;
  }
}

void LockResourcesWithout(const api::RewardData& reward) {
  auto& parsers = The<api::ApiData>();
  auto& locked = The<RewardScreenStatics>();
  if (auto& energy = parsers.Get<api::ActionPointsParser>()->GetLoadedData()) {
    // With 50 on record and a reward of 20 the counter starts at 30; with 10 on record it starts
    // at 0 and not below.
    locked.LockedEnergy = std::max(0, energy->CurrentAmount - reward.ActionPoints);
  }
  if (auto& coins = parsers.Get<api::ResourcesParser>()->GetLoadedData()) {
    locked.LockedCoins = std::max(0, int(coins->ResourcesAmount) - reward.Resources);
  }
}

Task<> UpdateCounters() {
  constexpr float Patience = 3;
  auto& parsers = The<api::ApiData>();
  auto fresh = WhenAll(parsers.Get<api::ActionPointsParser>()->RequestAnew(),
                       parsers.Get<api::ResourcesParser>()->RequestAnew());
  // Whichever ends first lets the code go on, so after three seconds it makes do with the records
  // that are loaded.
  co_await WhenAny(std::move(fresh), Delay(Patience, TimeKind::Awake));
  LockResourcesWithout({});
}

}  // namespace legacy
