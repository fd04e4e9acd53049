#pragma once

#include "engine/math/Vector.h"
#include "game/data/loot/RewardFxType.h"
#include "game/data/loot/RewardType.h"

namespace town {

// Rewards are to appear in the player's counters now.
struct RewardReceivedEvent {
  // By the name of a `RewardFxType` or of a `RewardType`.
  tsl::ordered_map<std::string, int> Rewards;
  // Asks the backend for these kinds instead of adding the amounts.
  bool NeedSync = false;

  // Of a `RewardMap` or a `RewardFxMap`.
  static RewardReceivedEvent Of(const auto& rewards, bool needSync) {
    RewardReceivedEvent event{.NeedSync = needSync};
    for (auto [type, amount] : rewards) event.Rewards[std::string(NameOf(type))] = amount;
    return event;
  }
};

// Lets a reward fly from a point of the town to its counter. That books nothing: `OnComplete` is the moment for it.
struct RewardFxSceneEvent {
  // Without one, it starts in the middle of the screen.
  std::optional<Vec3> WorldPosition;
  Vec2 AnhoredOffset;
  int Amount = 0;
  std::optional<int> ParticleCount;
  data::RewardFxType RewardType = data::RewardFxType::Unknown;
  std::function<void()> OnComplete;
};

// Shows granted rewards on a screen of their own, lets them fly to their counters, and books them.
struct RewardObtainConfig {
  data::RewardMap Rewards;
  // Has to lead away from that screen. Without one, it takes a step back by itself.
  std::function<void()> OnComplete;
  // The player has left the place of the claim. The amounts are read at once, but the reward is shown only on the idle
  // HUD, and `OnComplete` isn't called: they stay where they are.
  bool IsLate = false;
};

}  // namespace town
