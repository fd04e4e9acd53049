#include "game/town/root/wiring/Player.h"

#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/ui/images/RemoteImageLoadLogic.h"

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

void AddAvatar(Town& town) {
  auto avatar = town.Keep(New<RemoteImageLoadLogic>(town.App.Profile.User.AvatarImageUrl));
  town.Player->GetAvatarTextureAsync = Calls(avatar, &RemoteImageLoadLogic::GetTextureAsync);
}

}  // namespace town::wiring
