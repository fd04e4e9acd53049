#pragma once

#include "game/api/rewards/RewardData.h"

namespace minigames::frame {
class IEventState;
}

namespace legacy {

// What the targets of a season have brought a player who hasn't seen it yet: they reach targets in games and elsewhere,
// and the backend pays at once. Kept on the device.
class UnseenRewards {
 public:
  UnseenRewards(const minigames::frame::IEventState& season, std::string_view userId);

  bool HasAny() const { return _last > _seen; }
  // Items aren't part of it.
  const api::RewardData& Sum() const { return _sum; }
  // The player has seen them now.
  void Forget() const;

 private:
  const std::string _key;
  // The numbers of targets.
  int _seen = 0, _last = 0;
  api::RewardData _sum;
};

}  // namespace legacy
