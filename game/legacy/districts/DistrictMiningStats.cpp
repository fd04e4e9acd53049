/*
 * Turns the backend's JSON for one region into stats and answers questions about them. Parsing
 * goes through private structs laid out like the JSON, whose values are then regrouped by kind;
 * the reward is read on its own and attached by the caller. The answers are computed from the
 * fields at each call, so nothing needs refreshing when these change.
 */
#include "game/legacy/districts/DistrictMiningStats.h"

#include "game/api/fields/ReadBy.h"

namespace legacy {

namespace {

DateTime ReadUnixTime(const Json& data) { return DateTime(std::chrono::seconds(FromJson<int64_t>(data))); }

struct DecorAmounts {
  void Fields(engine::Fields& f) {
    f("tovnikDecorAmount", Tovnik);
    f("serviceDecorAmount", Service);
    f("exclusiveDecorAmount", Exclusive);
  }

  int Tovnik = 0, Service = 0, Exclusive = 0;
};

struct ProgressParts {
  void Fields(engine::Fields& f) {
    f("tovnikProgress", Tovnik);
    f("serviceProgress", Service);
    f("exclusiveProgress", Exclusive);
    f("glintraProgress", Glintra);
  }

  float Tovnik = 0, Service = 0, Exclusive = 0, Glintra = 0;
};

struct RegionStats {
  void Fields(engine::Fields& f) {
    f("regionName", Region);
    f("currentStats", Current);
    f("maxStats", Most);
    f("currentProgress", Progress);
    f("rewardCutoffs", Cutoffs);
  }

  std::string Region;
  DecorAmounts Current, Most;
  ProgressParts Progress;
  std::vector<float> Cutoffs;
};

}  // namespace

void DistrictMiningReward::Fields(engine::Fields& f) {
  using enum FieldOption;
  f.Through<api::ReadBy<ReadUnixTime>>("availabilityEnd", AvailabilityEnd, Required);
  f("miningRewardProgress", Progress);
  f("regionLoot", Loot, Required);
  f("status", Status, Required);
}

DistrictMiningStats ReadDistrictStats(const Json& data) {
  // Bound by position, so the names must follow the order of the fields in RegionStats.
  auto [region, current, most, progress, cutoffs] = FromJson<RegionStats>(data);
  // Glintra comes without counts: any progress above 0 makes its current count 1 of 1.
  return {
      .RegionId = region,
      .TovnikProgress = {current.Tovnik, most.Tovnik, progress.Tovnik},
      .ServiceProgress = {current.Service, most.Service, progress.Service},
      .ExclusiveProgress = {current.Exclusive, most.Exclusive, progress.Exclusive},
      .GlintraProgress = {progress.Glintra > 0, 1, progress.Glintra},
      .RewardCutoffs = cutoffs,
  };
}

Vec4 DistrictMiningStats::ProgressToVector() const {
  return {TovnikProgress.Progress, ServiceProgress.Progress, ExclusiveProgress.Progress, GlintraProgress.Progress};
}

float DistrictMiningStats::Progress() const {
  auto parts = ProgressToVector();
  return parts.x + parts.y + parts.z + parts.w;
}

bool DistrictMiningStats::IsEmpty() const {
  return std::max(
             {TovnikProgress.Current, ServiceProgress.Current, ExclusiveProgress.Current, GlintraProgress.Current}) < 1;
}

int DistrictMiningStats::ProgressToTier(float progress) const {
  // A progress below the first cutoff, or an empty list, gives 0. The cutoffs must ascend, since
  // the loop stops at the first one not reached: with 0, 0.3, 0.7 and 1, a progress of 0.69 passes
  // 0.3, stops at 0.7 and gives 1.
  int tier = 0;
  while (tier + 1 < std::ssize(RewardCutoffs) && progress >= RewardCutoffs[size_t(tier) + 1]) ++tier;
  return tier;
}

bool DistrictMiningStats::HasRewardToClaim() const {
  return Reward && Reward->Status == DistrictRewardStatus::RewardIssued && !IsEmpty();
}

}  // namespace legacy
