#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/districts/DistrictMiningStats.h"

namespace legacy {

// What the regions of the map earn, as the backend last told it. Where it doesn't answer, everything stays as it was.
class DistrictMining final : public BaseDisposable {
 public:
  using StatsByRegion = tsl::ordered_map<std::string, DistrictMiningStats>;

  // The command gets all that the player has claimed.
  explicit DistrictMining(Ref<Command<api::RewardData>> rewardClaimed) : _rewardClaimed(std::move(rewardClaimed)) {}

  // By the regions' ids; only those of which the backend has told.
  const StatsByRegion& Stats() const { return _stats; }
  // Nothing for a region that isn't among them.
  const DistrictMiningStats* Find(const std::string& regionId) const;
  // None without rewards, and below zero when there should be new ones by now.
  TimeSpan TimeToNextLoot() const;
  // After each change of any of that.
  Observable<> Changed() const { return _changed; }

  Task<> UpdateAll();
  // Only how far the regions have come.
  Task<> UpdateStats();
  // Answers what the player has got: nothing when the backend hasn't granted it. One claim at a time. `source` is where
  // they have asked for it, for the reports.
  Task<std::optional<api::RewardData>> Claim(std::string regionId, std::string source);

 private:
  Task<bool> RequestClaim(std::string regionId);
  Task<bool> WasClaimed(std::string regionId);
  // During the tutorial there are no regions.
  bool IsClearedForTutorial();

  Ref<Command<api::RewardData>> _rewardClaimed;
  StatsByRegion _stats;
  // By how much the server's clock is ahead of the device's.
  TimeSpan _serverOffset{};
  bool _isClaiming = false;
  int _claimsEnded = 0;
  Ref<Command<>> _changed = AddTo(this, New<Command<>>());
};

}  // namespace legacy
