/*
 * Builds the features through which the player leaves the town and returns: web pages, other
 * scenes, focus changes and incoming links. A step gathers handles from the town's topics into a
 * context and gives that to town.Add, so the features don't know one another and meet on shared
 * commands and properties. OpenWebView, for example, goes to the web view here, while other
 * features execute the same command. Handles are read while a step runs, so what another step
 * creates, such as the user resources, must be there before.
 */
#include "game/town/root/wiring/Outside.h"

#include "game/town/deeplinks/TovnikDeepLinksEntity.h"
#include "game/town/first-town/LegacyTovnikStartLogic.h"
#include "game/town/focus/AppFocusEntity.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/webscreen/WebScreenStartLogic.h"
#include "game/town/webview/WebViewEntity.h"

namespace town::wiring {

void AddWebScreenStart(Town& town) {
  town.Add<WebScreenStartLogic>({
      .NativeClient = town.App.NativeClient,
      .LoadScene = town.App.LoadScene,
      .OpenWebScreen = town.Outside->OpenWebScreen,
      .WaitSign = town.Ui->UiCommon->WaitSign(),
  });
}

// Must follow AddUserResources and AddGlintraPlaque: both handles are empty until those steps fill
// them, and they are read here just once. The commands and properties exist from the start and
// need no such order.
void AddAppFocus(Town& town) {
  town.Add<AppFocusEntity>({
      .ApplicationFocusChanged = town.ApplicationFocusChanged,
      .HasUserLevelUp = town.Player->HasUserLevelUp,
      .SetUserLevel = town.Player->SetUserLevel,
      .SetActionPoints = town.Player->SetActionPoints,
      .SetCurrencies = town.Player->SetCurrencies,
      .UpdatePinatas = town.Rewards->UpdatePinatas,
      .GlintraPlaque = town.Player->GlintraPlaque,
      .StopTimerOnFocusChanged = town.Player->StopEnergyRestoreTimer,
      .NetworkClient = town.App.NetworkClient,
      .StopRewardAnimation = town.Rewards->StopRewardFx,
      .IsApplicationUnfocused = town.Outside->IsApplicationUnfocused,
      .UpdateMissions = Executes(town.Missions->UpdateMissionsNotifications),
      .UserResources = town.Player->UserResources,
  });
}

void AddWebView(Town& town) {
  // A reference is enough here, because [root] in the callbacks below copies the handle it refers
  // to. They therefore hold the common UI themselves and keep working when the town object is
  // gone.
  auto& root = town.Ui->UiCommon;
  town.Add<WebViewEntity>({
      .NativeClient = town.App.NativeClient,
      .OpenWebView = town.Outside->OpenWebView,
      .UiRoute = [root](const RouteState& state) { root->Route(state); },
      .UiUndo = [root] { root->EndPassingState(NativeOverlayRouteLogic::UnderOverlay()); },
      .OpenHud = town.Ui->OpenHud,
      .OpenHudOnCloseWebView = town.Outside->OpenHudOnCloseWebView,
      .IsUiRoutingInProgress = root->IsRoutingInProgress(),
      .IsNativeOverlayActive = town.Outside->IsNativeOverlayActive,
      .SendWebviewOpenedAnalytics = Calls(town.App.Analytics, analytics::SendWebViewOpened),
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .WaitSign = root->WaitSign(),
  });
}

void AddDeepLinks(Town& town) {
  // These callables are made ahead of the context so that the [=] callbacks below copy them and
  // not the town. The callbacks add the arguments a link doesn't carry: a link to shop card 42
  // executes OpenShopCard with 42, Unknown and true, where true asks for the counters and the back
  // button.
  auto openMissionCard = Executes(town.Missions->OpenMissionCard);
  auto openMiniGames = Executes(town.MiniGames->OpenMiniGames);
  auto openCategories = Executes(town.Shop->OpenShopCategories);
  auto openShopCard = Executes(town.Shop->OpenShopCard);
  // Arguments given to Executes after the command are bound in advance. OpenDaily thus becomes a
  // call that needs nothing from the link and still reports Deeplink as its source.
  town.Add<TovnikDeepLinksEntity>({
      .DeepLinks = town.App.DeepLinks,
      .AddGameEvent = [queue = town.Ui->GameEvents](auto event, auto priority) { queue->Add(event, priority); },
      .OpenPartnerLanding = [](int64_t id) { Log::Error("open partner {} landing isn't implemented", id); },
      .OpenMissionCard = [=](auto specId) { openMissionCard(specId, true); },
      .OpenMissionsScreen = Executes(town.Missions->OpenMissions),
      .OpenMiniGame = Executes(town.MiniGames->StartMiniGame),
      .OpenMiniGameScreen = [=](auto id) { openMiniGames(minigames::ShowMiniGamesEvent{.ElementToFocus = id}); },
      .OpenShopCategory = [=](auto category) { openCategories(shop::ShopCategoryOpenEvent{category, true}); },
      .OpenShopCard = [=](int64_t id) { openShopCard(id, shop::ShopNavigationSource::Unknown, true); },
      .OpenSeasonalEvent =
          [](auto game, auto id) {
            Log::Error("open seasonal event with game id {} and id {} isn't implemented", game, id);
          },
      .OpenUserScreen = Executes(town.Player->OpenUserProfile),
      .OpenCircuitvale = [] { Log::Error("open circuitvale isn't implemented"); },
      .OpenDaily = Executes(town.Player->OpenDaily, analytics::WebviewNavigationSource::Deeplink),
      .OpenPromocodes = Executes(town.Player->OpenPromocodes, promocodes::PromocodesOpenedFrom::Other),
      .GetRewards = Executes(town.Rewards->GetRewardDeeplink),
      .UpdateRiver = town.Map->UpdateRiver,
      .IsApplicationUnfocused = town.Outside->IsApplicationUnfocused,
      .UiState = town.Ui->UiCommon->StateEvent(),
      .IsUiRoutingInProgress = town.Ui->UiCommon->IsRoutingInProgress(),
  });
}

void AddLegacyTownStart(Town& town) {
  // Players without a legacy town get no start logic, so StartLegacyTovnik finds no listener from
  // this step. The profile screen receives the same flag along with the command.
  if (!town.State.HasLegacyTovnik) return;
  town.Add<LegacyTovnikStartLogic>({
      .LoadScene = town.App.LoadScene,
      .StartLegacyTovnik = town.Outside->StartLegacyTovnik,
  });
}

}  // namespace town::wiring
