#include "game/town/root/wiring/Player.h"

#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void FollowSubscription(Town& town) {
  auto isAvailable = town.Player->IsGlintraAvailable;
  isAvailable->Set(town.State.UserHasGlintra);
  town.Keep(town.App.SubscriptionStatusChanged->Subscribe([isAvailable](host::SubscriptionStatus status) {
    isAvailable->Set(status == host::SubscriptionStatus::SUBSCRIPTION_GLINTRA);
  }));
}

}  // namespace town::wiring
