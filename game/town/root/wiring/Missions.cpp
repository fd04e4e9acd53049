/*
 * Adds the missions and keeps the player's points fresh. AddMissions links news from the socket
 * and from merge to ForceUpdateMissions, and stores the entity in SharedMissions, from where the
 * guided steps take it. FollowPointsEarnedOutside has two triggers: a return from the native
 * overlay refreshes the plaque at once, and socket news reads the points after a pause. UiCommon,
 * the plaque and ReadPoints have to be set before it runs.
 */
#include "game/town/root/wiring/Missions.h"

#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/network/socket/SocketClient.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/plaque/IGlintraPlaque.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/webview/NativeOverlayRouteLogic.h"

namespace town::wiring {

void AddMissions(Town& town) {
  auto& shared = *town.Missions;
  auto& onboarding = town.Files.TovnikOnboarding;
  // Without the onboarding file the dependencies are nullopt, which the logic can tell apart from
  // a file that lists none.
  missions::MissionsLogic::Ctx logic{
      .MissionsConfig = town.Assets.MissionsConfig,
      .NetworkClient = town.App.NetworkClient,
      .HasNewMissions = shared.HasNewMissions,
      .StepsDependencies = onboarding ? std::optional(onboarding->Dependencies) : std::nullopt,
  };
  // Each time the details of a mission open, the shop is told to reset its saved purchase. The
  // command is captured by value, so the lambda does not lean on the town.
  town.Keep(shared.OpenMissionsDetails->Subscribe([reset = town.Shop->ResetSavedPurchase] { reset->Execute(); }));
  // What was left behind in merge-two counts for them, too, and nobody tells again what a closed socket has missed.
  auto moved = Merge({The<::minigames::merge::Changesets>().Arrived(), town.App.SocketClient->OnSocketOpened()});
  town.Keep(moved.Subscribe(Executes(shared.ForceUpdateMissions)));
  auto openShopCard = Executes(town.Shop->OpenShopCard);
  // GameEvents is null when the toggle is off, so the entity has to expect that. The first badges
  // are read from MainScreenData right here. Entity is assigned only when Add returns, so nothing
  // that runs during Add can find it in SharedMissions.
  shared.Entity = town.Add<missions::MissionsEntity>({
      .Logic = logic,
      .UiCommon = town.Ui->UiCommon,
      .OpenRewardObtain = town.Rewards->OpenRewardObtain,
      .BeginClaim = Calls(town.Player->UserResources, &IUserResources::BeginClaim),
      .TallyxAnalytics = town.App.TallyxAnalytics,
      .LegacyAnalytics = town.App.Analytics,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .SetInputLocked = town.Input->SetInputLocked,
      .OpenMissions = shared.OpenMissions,
      .OpenMissionsDetails = shared.OpenMissionsDetails,
      .OpenMissionCard = shared.OpenMissionCard,
      .GameEvents = town.IsOn("toggle-completed-missions-show") ? town.Ui->GameEvents : nullptr,
      .MissionsToShowOnTovnikStart = town.Arrival.MissionsToShowOnTovnikStart,
      .IsRewardAnimationPlaying = town.Rewards->IsAdmiring,
      .OnMessageReceived = town.App.SocketClient->OnMessageReceived(),
      .ApplicationFocusChanged = town.ApplicationFocusChanged,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .ForceUpdateMissions = shared.ForceUpdateMissions,
      .InitialNotifications = town.State.MainScreenData->NotificationBadges,
      .UpdateNotifications = shared.UpdateMissionsNotifications,
      .MissionsCount = shared.MissionsCount,
      .HasMissionsNotifications = shared.HasCompletedMissions,
      .MissionAccomplished = shared.MissionAccomplished,
      .OpenRewardInfo = town.Rewards->OpenRewardInfo,
      .GlintraUrl = town.Files.TovnikUrlsConfig.GlintraUrl,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::MissionDetailsScreen),
      .OpenMiniGames = Executes(town.MiniGames->OpenMiniGames, minigames::ShowMiniGamesEvent()),
      .OpenShop = Executes(town.Shop->OpenShop),
      .OpenShopCard = [=](int64_t id) { openShopCard(id, shop::ShopNavigationSource::Missions, true); },
      .MissionDetailsButtonOverride = shared.MissionDetailsButtonOverride,
  });
}

// Points that were earned on a partner's page can be spent at once, or as soon as they are booked.
void FollowPointsEarnedOutside(Town& town) {
  town.Keep(town.Ui->UiCommon->StateEvent().Subscribe(
      [plaque = town.Player->GlintraPlaque, wasOutside = std::make_shared<bool>()](const RouteStateEvent& event) {
        // Other phases of a route would show the flag the same route twice, and the plaque would
        // refresh while the player is still outside.
        if (!event.IsStarted()) return;
        bool isOutside = event.Widgets == NativeOverlayRouteLogic::UnderOverlay().Widgets;
        // The flag starts as false. From hud to overlay it becomes true and the old false does
        // nothing; from overlay to hud it becomes false and the old true refreshes the plaque. It
        // is held by a shared_ptr because the lambda may not change its own captures.
        if (std::exchange(*wasOutside, isOutside)) plaque->Refresh(false);
      }));
  // A partner may report much later, and then a mission tells of it. Several may move at once.
  auto soon = town.Keep(New<SerialDisposable>());
  auto& socket = *town.App.SocketClient;
  town.Keep(
      Merge({socket.OnMessageReceived(), socket.OnSocketOpened()}).Subscribe([soon, read = town.Player->ReadPoints] {
        // A new timer takes the place of the one before, so messages at 0, 0.2 and 0.4 lead to one
        // read at 0.9. Any socket message counts, as its content is not looked at.
        soon->Set(Timer(0.5).Subscribe(read));
      }));
}

}  // namespace town::wiring
