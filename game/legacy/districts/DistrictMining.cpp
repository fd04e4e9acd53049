/*
 * Keeps the regions' stats in step with the backend and claims their rewards. Answers are parsed
 * into the small structs at the top, merged into one map by region id, and then announced through
 * one command. A full update brings rewards and the server's clock, a light one only progress, and
 * a granted claim changes the reward's status in place. Requests may overlap, so the coroutines
 * that touch the map check for disposal after a wait, and a counter of granted claims shows when a
 * full answer may be stale.
 */
#include "game/legacy/districts/DistrictMining.h"

#include "engine/frame/Calendar.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

namespace {

struct RegionMining {
  void Fields(engine::Fields& f) {
    f.Through<api::ReadBy<ReadDistrictStats>>("userRegionStats", Stats, FieldOption::Required);
    f("availableMining", Reward);
  }

  DistrictMiningStats Stats;
  std::optional<DistrictMiningReward> Reward;
};

struct AllMining {
  void Fields(engine::Fields& f) {
    f("currentTime", CurrentTime, FieldOption::Required);
    f("regionsMining", Regions, FieldOption::Required);
  }

  // In seconds since the beginning of 1970.
  int64_t CurrentTime = 0;
  std::vector<RegionMining> Regions;
};

std::vector<DistrictMiningStats> ReadStatsList(const Json& data) {
  std::vector<DistrictMiningStats> list;
  for (auto& region : data) list.push_back(ReadDistrictStats(region));
  return list;
}

struct AllStats {
  void Fields(engine::Fields& f) {
    f.Through<api::ReadBy<ReadStatsList>>("userRegionsStats", Regions, FieldOption::Required);
  }

  std::vector<DistrictMiningStats> Regions;
};

struct ClaimAnswer {
  void Fields(engine::Fields& f) {
    f("status", Status, FieldOption::Required);
    f("regionName", Region);
  }

  DistrictRewardStatus Status = DistrictRewardStatus::RewardIssued;
  std::string Region;
};

// Nothing when it is none.
template <class T>
std::optional<T> ReadAnswer(const api::ApiResponse& response) {
  std::optional<T> answer;
  // A failed request isn't parsed, and callers see the same empty result as for a body that can't
  // be read.
  if (response.Success)
    api::ReadJson(response.Bytes, "DistrictMining", [&](const Json& data) { answer = FromJson<T>(data); });
  return answer;
}

}  // namespace

const DistrictMiningStats* DistrictMining::Find(const std::string& regionId) const {
  auto found = _stats.find(regionId);
  return found == _stats.end() ? nullptr : &found->second;
}

TimeSpan DistrictMining::TimeToNextLoot() const {
  // The first region with a reward speaks for all. If it ends at 12:00 and the server is 2 minutes
  // ahead of a device that shows 9:00, 2h 58m are left.
  for (auto& [id, stats] : _stats) {
    if (stats.Reward) return stats.Reward->AvailabilityEnd - _serverOffset - The<Calendar>().UtcNow();
  }
  return {};
}

// Asking also acts: during the tutorial this empties the map and tells the listeners, and the
// callers then send no request.
bool DistrictMining::IsClearedForTutorial() {
  if (!The<minigames::frame::TutorialFlow>().PlayingTutorial) return false;
  _stats.clear();
  _changed->Execute();
  return true;
}

Task<> DistrictMining::UpdateAll() {
  if (IsClearedForTutorial()) co_return;
  int claims = _claimsEnded;
  auto response = co_await The<api::Api>().Get<api::ApiMining>()->ExecuteUntilAnswered(*this);
  if (IsDisposed()) co_return;
  // It may be older than what the player has claimed meanwhile, and would offer that once more.
  if (claims != _claimsEnded) co_return co_await UpdateAll();
  auto answer = ReadAnswer<AllMining>(*response);
  if (!answer) co_return;
  _serverOffset = DateTime(std::chrono::seconds(answer->CurrentTime)) - The<Calendar>().UtcNow();
  for (auto& region : answer->Regions) {
    if (region.Stats.RegionId.empty()) continue;
    region.Stats.Reward = region.Reward;
    // Merges by id: a region that the answer leaves out keeps its entry, while one that comes
    // without a reward loses the reward it had.
    _stats[region.Stats.RegionId] = region.Stats;
  }
  _changed->Execute();
}

Task<> DistrictMining::UpdateStats() {
  if (IsClearedForTutorial()) co_return;
  // Only a full update brings rewards, so the light request won't do while any known region lacks
  // one.
  bool isComplete = std::ranges::all_of(_stats, [](auto& entry) { return entry.second.Reward.has_value(); });
  if (_stats.empty() || !isComplete) co_return co_await UpdateAll();
  auto response = co_await The<api::Api>().Get<api::ApiUserRegionStats>()->ExecuteUntilAnswered(*this);
  auto answer = IsDisposed() ? std::nullopt : ReadAnswer<AllStats>(*response);
  if (!answer) co_return;
  for (auto& stats : answer->Regions) {
    auto& known = _stats[stats.RegionId];
    // The light answer has no rewards, so the known one is carried over before the entry is
    // replaced. A region that is new here stays without one, which makes the next call a full
    // update.
    stats.Reward = known.Reward;
    known = stats;
  }
  _changed->Execute();
}

Task<std::optional<api::RewardData>> DistrictMining::Claim(std::string regionId, std::string source) {
  if (_isClaiming || IsClearedForTutorial()) co_return std::nullopt;
  auto* stats = Find(regionId);
  if (!stats || !stats->HasRewardToClaim()) {
    Log::Warning("There is nothing to claim in {}", regionId);
    co_return std::nullopt;
  }
  // A copy, because updates may replace or clear the entry while the claim is under way.
  auto reward = *stats->Reward;
  // Goes by the progress at which the reward was issued, not by what the region has reached since.
  int tier = stats->ProgressToTier(reward.Progress);
  _isClaiming = true;
  bool isGranted = co_await RequestClaim(regionId);
  if (IsDisposed()) co_return std::nullopt;
  _isClaiming = false;
  if (!isGranted) co_return std::nullopt;
  // Counts granted claims only. A full update that was sent earlier sees the difference and asks
  // again.
  ++_claimsEnded;
  auto claimed = _stats.find(regionId);
  if (claimed != _stats.end() && claimed->second.Reward) {
    // The map's iterators give only const access through the arrow; value() allows the change in
    // place.
    claimed.value().Reward->Status = DistrictRewardStatus::RewardClaimed;
  }
  The<analytics::AnalyticsApi>().ReportEvent(
      "terminal_claim_clicked", ToText({{"region_id", regionId}, {"source", source}, {"reward_tier", tier}}));
  _changed->Execute();
  _rewardClaimed->Execute(reward.Loot);
  co_return reward.Loot;
}

// The answer may have been lost on its way, after the reward was granted.
Task<bool> DistrictMining::WasClaimed(std::string regionId) {
  // In seconds. Nobody may ever be able to tell.
  constexpr float Patience = 5;
  if (IsDisposed()) co_return false;
  // The update asks until it is answered, which may take forever, so what is known after 5 seconds
  // decides.
  co_await WhenAny(UpdateAll(), Delay(Patience, TimeKind::Real));
  auto* stats = IsDisposed() ? nullptr : Find(regionId);
  co_return stats && stats->Reward && stats->Reward->Status == DistrictRewardStatus::RewardClaimed;
}

Task<bool> DistrictMining::RequestClaim(std::string regionId) {
  auto response = co_await The<api::Api>().Get<api::ApiMiningClaim>()->Execute({.RegionName = regionId});
  // Without any answer the grant is uncertain and has to be looked up. Other failures count as
  // refused.
  if (response->StatusCode == 0) co_return co_await WasClaimed(regionId);
  auto answer = ReadAnswer<ClaimAnswer>(*response);
  if (!answer) co_return false;
  if (answer->Region != regionId) {
    Log::Error("Claim was requested for {} but response for {}", regionId, answer->Region);
    co_return false;
  }
  co_return answer->Status == DistrictRewardStatus::RewardClaimed;
}

}  // namespace legacy
