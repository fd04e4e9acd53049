/*
 * Wires the town's screens step by step through the state shared in town.Ui. The order of calls
 * matters: UiCommon has to be there before the backplate, the route listeners, the startup and the
 * HUD are set up, and GameEvents before an event is added to it or it is run. Startup is added
 * with Maximal priority and the HUD with Minimal, and the HUD's event first checks whether another
 * screen has taken its place. Route events from UiCommon drive the rest: they set LastScreen for
 * the report on leaving and IsMainScreenIdle for the HUD.
 */
#include "game/town/root/wiring/Ui.h"

#include "engine/host/Application.h"
#include "game/analytics/named/Extensions.h"
#include "game/town/hud/HudConfig.h"
#include "game/town/hud/HudEntity.h"
#include "game/town/hud/OpenHUDGameEvent.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/startup/StartupEntity.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/town/ui/backplate/BackplateEntity.h"

namespace town::wiring {

void AddGameEvents(Town& town) { town.Ui->GameEvents = town.Keep(New<GameEventsEntity>()); }

void AddUserInterface(Town& town) {
  town.Ui->UiCommon = town.Add<UserInterfaceEntity>({
      .Config = town.Config->UserInterfaceConfig,
      .HideUi = town.Ui->HideUi,
      .SetInputLocked = town.Input->SetInputLocked,
      .Camera = town.Looks->Camera,
      .EnableClickCatcher = town.Ui->EnableClickCatcher,
  });
}

// The report goes out at each pause, so one session may send several. The property is captured
// rather than its value, so the report names the screen that is last when the pause comes.
void ReportLeaving(Town& town) {
  town.Keep(The<Application>().PauseChanged().Subscribe(
      [reports = town.App.Analytics, lastScreen = town.Ui->LastScreen](bool isPaused) {
        if (isPaused) analytics::SendApplicationQuitEvent(*reports, lastScreen->Value());
      }));
}

// The backplate hangs on UiCommon's camera mount point, and its template comes from
// UserInterfaceConfig, not from its own BackplateConfig.
void AddBackplate(Town& town) {
  town.Add<BackplateEntity>({
      .Config = town.Config->BackplateConfig,
      .IsMapPaused = town.Looks->IsMapPaused,
      .IsMapRendering = town.Looks->IsMapRendering,
      .ViewTemplate = town.Config->UserInterfaceConfig->BackplateUiTemplate,
      .WidgetMountPoint = town.Ui->UiCommon->CameraWidgetMountPoint(),
      .UiWidgets = town.Ui->UiCommon->Widgets(),
  });
}

void FollowRoutes(Town& town) {
  town.Keep(town.Ui->UiCommon->StateEvent().Subscribe(
      [lastScreen = town.Ui->LastScreen, isHudActive = town.Ui->IsMainScreenIdle,
       isRouting = town.Ui->UiCommon->IsRoutingInProgress()](const RouteStateEvent& event) {
        // LastScreen changes only when a route completes, whereas the idle flag is worked out anew
        // on each event. So the start of a route without the HUD turns the flag off before that
        // screen has opened.
        if (event.IsCompleted()) lastScreen->Set(UiWidgetIds::GetScreenName(event));
        // A HUD that was overtaken completes while the next screen is on its way.
        isHudActive->Set(!isRouting->Value() && event.Contains(UiWidgetIds::HudMain));
      }));
}

void RunGameEvents(Town& town) { town.Ui->GameEvents->Run(); }

void QueueStartup(Town& town) {
  // Handed over as a callback, so that the event marks the end of the startup and not the moment
  // it is added.
  auto reportShown = [reports = town.App.Analytics] { reports->ReportEvent(analytics::AnalyticsEvents::tovnik_shown); };
  // If there is no zoom config among the files, a default-built one takes its place, so the entity
  // gets one in either case.
  auto startup = town.Add<StartupEntity>({
      .Config = town.Config->StartupConfig,
      .CameraControl = town.Looks->CameraControl,
      .HideUi = town.Ui->HideUi,
      .SetInputLocked = town.Input->SetInputLocked,
      .TovnikStartZoomConfig = town.Files.TovnikStartZoomConfig.value_or(network::TovnikStartZoomConfig()),
      .HandleStartupComplete = reportShown,
      .RouteUi = [root = town.Ui->UiCommon](const std::vector<RouteState>& states) { root->Route(states); },
      .InitialUiState = town.Arrival.InitialUiState,
  });
  town.Ui->GameEvents->Add(startup, GameEventPriority::Maximal);
}

void AddHud(Town& town) {
  auto& player = *town.Player;
  // The four daily commands all carry this same source, whichever of them is executed.
  constexpr auto FromHud = analytics::WebviewNavigationSource::HudDailyButton;
  // Shop, Missions, MiniGames, Rewards, Player and Outside have to be wired by now, since their
  // members are read here and not when a button is pressed.
  town.Ui->Hud = town.Add<HudEntity>({
      .ViewTemplate = town.Config->HudConfig->HudUiTemplate,
      .UiCommon = town.Ui->UiCommon,
      .Analytics = town.App.Analytics,
      .Features = town.App.Features,
      .GameEvents = town.Ui->GameEvents,
      .OpenHud = town.Ui->OpenHud,
      .SetCustomHudRouteState = town.Ui->SetCustomHudRouteState,
      .HighlightWidget = town.Ui->HighlightWidget,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .OpenShop = Executes(town.Shop->OpenShop),
      .HasNewShopItems = town.Shop->HasNewShopItems,
      .OpenMissions = Executes(town.Missions->OpenMissions),
      .MissionsCount = town.Missions->MissionsCount,
      .HasCompletedMissions = town.Missions->HasCompletedMissions,
      .HasNewMissions = town.Missions->HasNewMissions,
      .OpenMiniGames = Executes(town.MiniGames->OpenMiniGames, minigames::ShowMiniGamesEvent()),
      .OpenPromocodes = Executes(player.OpenPromocodes, promocodes::PromocodesOpenedFrom::Hud),
      .HasActivePromocodes = player.HasActivePromocodes,
      .ShowRewardPromocodes = town.Rewards->ShowRewardPromocodes,
      .DailyStatus = player.DailyStatus,
      .OpenDaily = Executes(player.OpenDaily, FromHud),
      .OpenDailyGifts = Executes(player.OpenDailyGifts, FromHud),
      .OpenDailyMissions = Executes(player.OpenDailyMissions, FromHud),
      .OpenDailyPromocodes = Executes(player.OpenDailyPromocodes, FromHud),
      .OpenUserProfile = Executes(player.OpenUserProfile),
      .HasUserLevelUp = player.HasUserLevelUp,
      .UserLevel = player.UserLevel,
      .UserLevelProgress = player.UserLevelProgress,
      .UserLevelUp = player.UserLevelUp,
      .GetAvatarTextureAsync = player.GetAvatarTextureAsync,
      .IsGlintraAvailable = player.IsGlintraAvailable,
      .GlintraPlaque = player.GlintraPlaque,
      .TovnikUrlsConfig = town.Files.TovnikUrlsConfig,
      .OpenWebView = town.Outside->OpenWebView,
  });
}

// HudUnlessTaken runs at once, so listening to routes starts here, while the check itself waits
// until the event calls the returned function.
void QueueHud(Town& town) {
  town.Ui->GameEvents->Add(town.Add<OpenHUDGameEvent>({HudUnlessTaken(town)}), GameEventPriority::Minimal);
}

// The listener keeps isTaken in step with the latest started route, and the returned function
// reads it only when called. Say nothing is restored and onboarding is off: the HUD starts, so
// hadHud is true and isTaken false; then a sheet without the HUD starts, isTaken turns true and
// the HUD is not opened. If a route without widgets starts next, isTaken is false again and the
// HUD may open.
std::function<void()> HudUnlessTaken(Town& town) {
  auto isTaken = town.Keep(New<Property<bool>>()), hadHud = town.Keep(New<Property<bool>>());
  WidgetIds restored;
  // Only the last of the initial states counts, as the one on top. Without any, restored stays
  // empty and matches no route that has widgets.
  if (auto& states = town.Arrival.InitialUiState; states && !states->empty()) restored = states->back().Widgets;
  town.Keep(town.Ui->UiCommon->StateEvent().Subscribe(
      [=, isGuided = town.Ui->IsOnboardingEnabled](const RouteStateEvent& event) {
        if (!event.IsStarted()) return;
        bool isHud = event.Contains(UiWidgetIds::HudMain);
        // A HUD that starts during onboarding does not count as one that was there before.
        if (isHud && !isGuided->Value()) hadHud->Set(true);
        // The order of the widgets does not matter, but one more or one fewer makes it a different
        // screen.
        bool isRestored = std::ranges::is_permutation(event.Widgets, restored);
        isTaken->Set(!event.Widgets.empty() && (isRestored || (hadHud->Value() && !isHud)));
      }));
  return [isTaken, openHud = town.Ui->OpenHud] {
    if (!isTaken->Value()) openHud->Execute();
  };
}

}  // namespace town::wiring
