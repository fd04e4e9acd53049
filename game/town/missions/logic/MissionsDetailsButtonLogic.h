#pragma once

#include "game/town/missions/logic/MissionsAnalytics.h"
#include "game/town/rewards/RewardEvents.h"

namespace town {
class WaitSign;
}

namespace town::missions {

// Does what the button of a card asks for.
class MissionsDetailsButtonLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MissionsLogic> Missions;
    Ref<MissionsAnalytics> Analytics;
    std::function<void()> UiRouteUndo;
    // Whether the player is at a card.
    std::function<bool()> IsCardShown;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    // See `IUserResources`.
    std::function<std::shared_ptr<void>()> BeginClaim;
    std::function<void()> CloseRewardScreen;
    Ref<Command<int64_t>> MissionAccomplished;
    std::string GlintraUrl;
    std::function<void(std::string)> OpenWebView;
    std::function<void()> OpenMiniGames;
    std::function<void()> OpenShop;
    std::function<void(int64_t)> OpenShopCard;
    Ref<Command<bool>> SetInputLocked;
    Ref<town::WaitSign> WaitSign;
    Ref<Property<bool>> IsAwaitClaimReward;
    // Holds what every button does instead, or nothing.
    Ref<Property<Ref<Command<>>>> MissionDetailsButtonOverride;
  };

  explicit MissionsDetailsButtonLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void HandleButtonClicked(const ClickParams& click);

 private:
  Task<> OpenShopFor(int64_t missionId);
  Task<> ClaimMissionReward(int64_t missionId);
  // Ends when the reward has been shown where it was claimed; false if that wasn't to be.
  Task<bool> ClaimAndShow(int64_t missionId);
  Task<> UpdateAfterClaim(int64_t missionId);

  Ctx _ctx;
};

}  // namespace town::missions
