#pragma once

#include "game/data/loot/LootExplanation.h"
#include "game/data/player/MainScreen.h"

namespace town::missions {

struct UserEverydayReward {
  int Day = 0;
  data::LootExplanation LootBundle;

  void Fields(engine::Fields& f);
};

// A week of rewards, of which one can be claimed each day.
struct UserEverydayRewards {
  data::EverydayRewardAvailability Availability = data::EverydayRewardAvailability::AVAILABLE;
  int Week = 0;
  int ClaimedThisWeek = 0;
  std::vector<UserEverydayReward> Rewards;

  void Fields(engine::Fields& f);

  bool IsAvailable() const { return Availability == data::EverydayRewardAvailability::AVAILABLE; }
  bool IsCompleted() const { return ClaimedThisWeek > 6; }
  int ClaimedDays() const { return std::clamp(ClaimedThisWeek, 0, int(Rewards.size())); }
  // The index of the day that can be claimed, or that was claimed last.
  int Today() const { return IsAvailable() ? ClaimedDays() : ClaimedDays() - 1; }
  bool HasAnythingToShow() const { return !Rewards.empty() && (IsAvailable() || ClaimedThisWeek > 0); }
};

}  // namespace town::missions
