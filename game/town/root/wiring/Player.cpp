#include "game/town/root/wiring/Player.h"

#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void AddUserResources(Town& town) {
  town.Player->UserResources =
      town.Keep(New<UserResourcesLogic>(New<UserResourcesRequestFactory>(town.App.NetworkClient)));
  town.Player->UserResources->Set(data::RewardType::GlintraPoints, town.State.UserGlintraPoints);
}

void FollowSubscription(Town& town) {
  auto isAvailable = town.Player->IsGlintraAvailable;
  isAvailable->Set(town.State.UserHasGlintra);
  town.Keep(town.App.SubscriptionStatusChanged->Subscribe([isAvailable](host::SubscriptionStatus status) {
    isAvailable->Set(status == host::SubscriptionStatus::SUBSCRIPTION_GLINTRA);
  }));
}

}  // namespace town::wiring
