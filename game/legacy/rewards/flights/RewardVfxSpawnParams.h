#pragma once

#include "engine/scene/Transform.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace legacy {

// A reward that the player has got on the map, to fly from there to its counter on the main menu. That books nothing.
struct RewardVfxSpawnParams {
  Vec3 Position{0, 0, 0};
  // From there on the screen, in points.
  Vec3 RewardRectOffset{0, 0, 0};
  ui::zorvik::RewardType RewardType = ui::zorvik::RewardType::Resources;
  int RewardCount = 0;
  // It stays over this in place of the position.
  Ref<Transform> Target;
  // Otherwise as many as go with the count.
  std::optional<int> ParticlesCount;
  // When the first of them has arrived.
  std::function<void()> OnClaimComplete;
};

// How many of each kind, in the order in which they are shown.
using RewardCounts = tsl::ordered_map<ui::zorvik::RewardType, int>;

}  // namespace legacy
