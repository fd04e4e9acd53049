#pragma once

#include "engine/base/Runtime.h"
#include "game/api/rewards/RewardPieces.h"

namespace legacy {

// What the player has tapped and wants explained. Its menu puts it here, and asks for the state that leads from there
// to the hint.
struct RewardHintStatics final : Module {
  api::RewardType RewardType = api::RewardType::Resources;
  // Below 1 for a reward without a count.
  int Count = 0;
};

// Has a reward explained in the state that leads there from the menu on the screen.
void AskForHint(api::RewardType type, int count, const std::string& stateId);

// The same for a promo code that is the reward of a day.
struct PromoCodeHintStatics final : Module {
  api::PromoCodeService Service = api::PromoCodeService::Undefined;
  // Texts or their keys. Without a link, the button leads nowhere.
  std::string Description, LinkText;
  std::string Link;
};

}  // namespace legacy
