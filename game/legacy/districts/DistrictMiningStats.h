#pragma once

#include "engine/base/DateTime.h"
#include "game/api/rewards/RewardData.h"

namespace legacy {

// How many of one kind a region has, how many of them count, and how much of the region's progress they make.
struct DistrictStat {
  int Current = 0, Max = 0;
  float Progress = 0;
};

enum class DistrictRewardStatus : uint8_t { RewardClaimed, RewardIssued };
BOOST_DESCRIBE_ENUM(DistrictRewardStatus, RewardClaimed, RewardIssued)
ENUM_SPELLINGS(DistrictRewardStatus, {RewardClaimed, "REWARD_CLAIMED"}, {RewardIssued, "REWARD_ISSUED"})

// What a region gives in the current period.
struct DistrictMiningReward {
  void Fields(engine::Fields& f);

  // By the server's clock.
  DateTime AvailabilityEnd;
  // How far the region had come when it was issued.
  float Progress = 0;
  api::RewardData Loot;
  DistrictRewardStatus Status = DistrictRewardStatus::RewardClaimed;
};

// How far a region has come, and what that brings.
struct DistrictMiningStats {
  // Of the town's own decor, of partners' and of exclusive decor, and of the subscription.
  Vec4 ProgressToVector() const;
  float Progress() const;
  // Whether there is nothing that could earn anything.
  bool IsEmpty() const;
  // Which of the rewards goes with a progress: 0 is the smallest.
  int ProgressToTier(float progress) const;
  bool HasRewardToClaim() const;

  std::string RegionId;
  DistrictStat TovnikProgress, ServiceProgress, ExclusiveProgress, GlintraProgress;
  // The progress from which on there is each of the rewards.
  std::vector<float> RewardCutoffs;
  std::optional<DistrictMiningReward> Reward;
};

// As the backend tells them: without the reward.
DistrictMiningStats ReadDistrictStats(const Json& data);

}  // namespace legacy
