#pragma once

#include "game/api/rewards/RewardData.h"

namespace minigames::frame {
class IEventState;
}

namespace legacy {

struct SeasonalEventCtx;

// What the targets of a season have brought a player who hasn't seen it yet: they reach targets in games and elsewhere,
// and the backend pays at once. Kept on the device.
class UnseenRewards {
 public:
  UnseenRewards(const minigames::frame::IEventState& season, std::string_view userId);

  bool HasAny() const { return !_targets.empty(); }
  // The numbers of those targets, in their order.
  const std::vector<int>& Targets() const { return _targets; }
  // Items aren't part of it.
  const api::RewardData& Sum() const { return _sum; }
  // The player has seen them now.
  void Forget() const;

 private:
  const std::string _key;
  std::vector<int> _targets;
  api::RewardData _sum;
};

// Has the season's button wear its mark as long as there are any.
void MarkUnseenRewards(const SeasonalEventCtx& season, std::string_view userId);

}  // namespace legacy
