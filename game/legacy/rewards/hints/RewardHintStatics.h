#pragma once

#include "engine/base/Runtime.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace legacy {

// What the player has tapped and wants explained. Its menu puts it here, and asks for the state that leads from there
// to the hint.
struct RewardHintStatics final : Module {
  ui::zorvik::RewardType RewardType = ui::zorvik::RewardType::Resources;
  // Below 1 for a reward without a count.
  int Count = 0;
};

}  // namespace legacy
