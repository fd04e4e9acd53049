#pragma once

#include "game/app/deeplinks/DeepLinks.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

// Takes the deep links that wait for the town, and queues each as a game event that opens what it names. So a link
// waits until the player is there, the town is up to date and no screen is on its way.
class TovnikDeepLinksEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<app::DeepLinkCollection> DeepLinks;
    std::function<void(Ref<IGameEvent>, GameEventPriority)> AddGameEvent;
    std::function<void(int64_t partnerId)> OpenPartnerLanding;
    std::function<void(std::string missionSpecId)> OpenMissionCard;
    std::function<void()> OpenMissionsScreen;
    std::function<void(std::string gameId)> OpenMiniGame;
    // The id is that of the card to be shown, or empty.
    std::function<void(std::string gameId)> OpenMiniGameScreen;
    std::function<void(shop::ShopCategory)> OpenShopCategory;
    std::function<void(int64_t shopItemId)> OpenShopCard;
    std::function<void(std::string gameId, std::string eventId)> OpenSeasonalEvent;
    std::function<void()> OpenUserScreen;
    std::function<void()> OpenCircuitvale;
    std::function<void()> OpenDaily;
    std::function<void()> OpenPromocodes;
    std::function<void(const data::RewardMap&)> GetRewards;
    // May be absent.
    Ref<Command<>> UpdateRiver;
    Ref<ReadOnlyProperty<bool>> IsApplicationUnfocused;
    // No link runs before the first routing is through, and none ever without this.
    std::optional<Observable<RouteStateEvent>> UiState;
    Ref<ReadOnlyProperty<bool>> IsUiRoutingInProgress;
  };

  explicit TovnikDeepLinksEntity(Ctx ctx);

 private:
  void OnDispose() override;

  void FollowRoute(const RouteStateEvent& event);
  Task<> StartIntake();
  void TakeAll();
  void Queue(const Ref<app::IDeepLink>& link);
  Task<> Handle(Ref<app::IDeepLink> link);
  // These tell whether the link is of their kind.
  bool OpenTyped(const Ref<app::IDeepLink>& link) const;
  bool OpenPlain(const app::IDeepLink& link) const;
  void OpenMiniGame(const std::string& name) const;
  void OpenShopCategory(const std::string& name) const;

  Ctx _ctx;
  Ref<Property<bool>> _isUiInRoute = AddTo(this, New<Property<bool>>(true));
  std::vector<Ref<app::IDeepLink>> _queued;
};

}  // namespace town
