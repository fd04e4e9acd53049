#include "game/legacy/rewards/claim/RewardScreenStatics.h"

#include "engine/tasks/CompletionSource.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"

namespace legacy {

namespace {

// Asks the backend, whatever the game knows.
template <class Parser>
Task<std::optional<typename Parser::Record>> GetFresh() {
  CompletionSource<std::optional<typename Parser::Record>> answered;
  The<api::ApiData>().Get<Parser>()->RequestData(true, [answered](auto& data) { answered.Complete(data); });
  return answered.GetTask();
}

}  // namespace

Task<> LockResourcesCount() {
  auto& parsers = The<api::ApiData>();
  auto& locked = The<RewardScreenStatics>();
  if (auto energy = co_await parsers.Get<api::ActionPointsParser>()->GetLoadedDataAsync()) {
    locked.LockedEnergy = energy->CurrentAmount;
  }
  if (auto coins = co_await parsers.Get<api::ResourcesParser>()->GetLoadedDataAsync()) {
    locked.LockedCoins = coins->ResourcesAmount;
  }
  if (auto points = co_await parsers.Get<api::GlintraPointsParser>()->GetLoadedDataAsync()) {
    locked.LockedGlintra = points->PointsAmount;
  }
}

void LockResourcesWithout(const api::RewardData& reward) {
  auto& parsers = The<api::ApiData>();
  auto& locked = The<RewardScreenStatics>();
  if (auto& energy = parsers.Get<api::ActionPointsParser>()->GetLoadedData()) {
    locked.LockedEnergy = std::max(0, energy->CurrentAmount - reward.ActionPoints);
  }
  if (auto& coins = parsers.Get<api::ResourcesParser>()->GetLoadedData()) {
    locked.LockedCoins = std::max(0, int(coins->ResourcesAmount) - reward.Resources);
  }
}

Task<> UpdateCounters() {
  auto asked = GetFresh<api::ActionPointsParser>();
  auto coins = co_await GetFresh<api::ResourcesParser>();
  auto energy = co_await asked;
  auto& locked = The<RewardScreenStatics>();
  if (energy) locked.LockedEnergy = energy->CurrentAmount;
  if (coins) locked.LockedCoins = coins->ResourcesAmount;
}

}  // namespace legacy
