#pragma once

#include "game/analytics/named/IReportAnalytics.h"
#include "game/data/player/UserOnboardingSteps.h"
#include "game/network/endpoints/TovnikOnboarding.h"
#include "game/network/json/INetworkClient.h"
#include "game/town/attractions/architect/IArhitector.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
#include "game/town/map/purchasing/PurchaseConfig.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"
#include "game/town/ui/IUiCommon.h"

namespace town::missions {
struct QuestLogMission;
}

namespace town::onboarding {

// What the guided first steps need of the town.
struct OnboardingCtx {
  Ref<analytics::IReportAnalytics> Analytics;
  Ref<network::INetworkClient> NetworkClient;
  Ref<IGameEvents> GameEvents;
  Ref<Property<bool>> IsOnboardingEnabled;

  // Where the player stands as the town opens.
  data::UserOnboardingSteps OnboardingSteps;
  int UserLevel = 0;
  std::vector<Ref<data::DistrictMapItem>> InitialDistrictMapItems;
  std::optional<network::TovnikOnboarding::StepsDependencies> StepsDependencies;

  // Talking and pointing.
  Ref<IUiCommon> UiCommon;
  Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  std::function<Task<>(std::string)> GetShowDialogueTask;
  Ref<attractions::IArhitector> Arhitector;
  Ref<Command<std::string, bool>> HighlightWidget;
  Ref<Command<bool>> EnableClickCatcher;
  Ref<Command<RouteState>> SetCustomHudRouteState;

  // Districts.
  Ref<map::DistrictCounts> PlacedDistrictTypes;
  Observable<map::DistrictEditingCompleteEvent> IsDistrictBuilt;
  std::function<Task<std::optional<shop::CardData>>()> GetFirstRegularDistrictData;
  std::function<bool(const shop::CardData&)> CanAfford;
  // Nothing until somebody has asked for it.
  std::function<std::optional<shop::CardData>(int64_t shopItemId)> GetKnownCard;
  std::function<void(const map::PurchaseConfig&)> PurchaseMapItem;
  // Whether the map is at work on a purchase, from its download to its confirmation.
  std::function<bool()> IsMapBusy;
  Observable<> MapItemPlaced;
  // The player looks at what they have just built.
  Ref<ReadOnlyProperty<bool>> IsAdmiring;
  std::function<void(const shop::CardData&)> BookPrice;
  Observable<> RewardReceived;

  // The screens that the steps lead to.
  Ref<ReadOnlyProperty<bool>> HasUserLevelUp;
  Ref<Command<std::function<void()>>> SetUserProfileCustomRewardObtainHandler;
  std::function<void()> ShowMiniGamesScreenOverride;
  Ref<Command<int64_t, shop::ShopNavigationSource, bool>> OpenShop;
  Ref<Command<std::string, bool>> OpenMissionCard;
  Ref<Property<Ref<Command<>>>> MissionDetailsButtonOverride;
  // Tells whether the player's missions are known, after asking for them if they weren't.
  std::function<Task<bool>()> AwaitMissions;
  std::function<const missions::QuestLogMission*(std::string_view businessId)> FindMission;
  Ref<Command<>> ForceUpdateMissions;
};

}  // namespace town::onboarding
