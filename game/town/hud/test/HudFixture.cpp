/*
 * Builds a HUD for tests, with a scripted backend and recorded analytics. The constructor makes
 * features, resources and the plaque and fills Ctx, but no HUD yet. OpenHud builds that from Ctx,
 * adds the currency and energy counters, shows it and lets the interface settle. What would lead
 * to another screen or a web page adds its name or URL to Opened instead.
 */
#include "game/town/hud/test/HudFixture.h"

#include "game/town/plaque/GlintraPlaqueEntity.h"
#include "game/town/resources/currencies/UserCurrenciesEntity.h"
#include "game/town/resources/energy/UserActionPointsEntity.h"

namespace town {

HudFixture::HudFixture() {
  Features = AddTo(Game, New<config::FeaturesEntity>(
                             {.Config = The<Assets>().Load<config::FeaturesConfig>("config/FeaturesConfig")}));
  Resources = AddTo(Game, New<UserResourcesLogic>(New<UserResourcesRequestFactory>(Backend->Client())));
  // The plaque takes this property below, so the amount is set first.
  Resources->Set(data::RewardType::GlintraPoints, 0);
  auto gameEvents = AddTo(Game, New<GameEventsEntity>());
  gameEvents->Run();
  auto plaque = AddTo(Game, New<GlintraPlaqueEntity>({
                                .RefreshConfig = network::GlintraPlaqueRefreshConfig{.Repeats = 2, .PeriodS = 1},
                                .NativeClient = Host.Client(),
                                .GlintraPoints = Resources->Get(data::RewardType::GlintraPoints),
                                .Features = Features,
                                .IsGlintraAvailable = IsSubscriber,
                                .WidgetMountPoint = Ui.Root->WidgetMountPoint(),
                            }));
  // Web pages are noted by URL in the same list as the screens, so a test sees both in the order
  // in which they were opened.
  auto openWebView = New<Command<analytics::WebviewNavigationSource, std::string>>();
  AddTo(Game, openWebView->Subscribe([this](auto, const std::string& url) { Opened.push_back(url); }));

  // The properties and commands are shared with the fixture: a test that sets Level to 5 changes
  // the very property the HUD was given. The two made in place, for idleness and new shop items,
  // have no member of their own and are reached through Ctx.
  Ctx = {
      .ViewTemplate = Templates->HudUiTemplate,
      .UiCommon = Ui.Root,
      .Analytics = Analytics,
      .Features = Features,
      .GameEvents = gameEvents,
      .OpenHud = ShowHud,
      .SetCustomHudRouteState = SetCustomState,
      .HighlightWidget = Highlight,
      .IsMainScreenIdle = New<Property<bool>>(true),
      .OpenShop = Opens("shop"),
      .HasNewShopItems = New<Property<bool>>(),
      .OpenMissions = Opens("missions"),
      .MissionsCount = MissionsCount,
      .HasCompletedMissions = HasCompletedMissions,
      .HasNewMissions = HasNewMissions,
      .OpenMiniGames = Opens("minigames"),
      .OpenPromocodes = Opens("promocodes"),
      .HasActivePromocodes = HasActivePromocodes,
      .ShowRewardPromocodes = ShowRewardPromocodes,
      .DailyStatus = DailyStatus,
      .OpenDaily = Opens("daily"),
      .OpenDailyGifts = Opens("daily gifts"),
      .OpenDailyMissions = Opens("daily missions"),
      .OpenDailyPromocodes = Opens("daily promocodes"),
      .OpenUserProfile = Opens("profile"),
      .HasUserLevelUp = HasLevelUp,
      .UserLevel = Level,
      .UserLevelProgress = Progress,
      .UserLevelUp = LevelUp,
      .IsGlintraAvailable = IsSubscriber,
      .GlintraPlaque = plaque,
      .TovnikUrlsConfig = {.DailyMomentsUrl = "moments"},
      .OpenWebView = openWebView,
  };
}

void HudFixture::OpenHud() {
  Hud = AddTo(Game, New<HudEntity>(Ctx));
  View = Find<HudUiView>();
  AddTo(Game, New<UserCurrenciesEntity>({
                  .ViewTemplate = Templates->CurrenciesUiTemplate,
                  .UiCommon = Ui.Root,
                  .UserResources = Resources,
                  .InitialResources = {.CoinsAmount = 100},
                  .SetCurrencies = New<Command<data::Resources>>(),
                  .CurrenciesInfoUrl = "currencies",
                  .OpenWebView = [this](const std::string& url) { Opened.push_back(url); },
              }));
  // Comes after the HUD, which provides the place where the energy button is mounted.
  AddTo(Game, New<UserActionPointsEntity>({
                  .UserResources = Resources,
                  .NetworkClient = Backend->Client(),
                  .InitialActionPoints = Energy,
                  .SetActionPoints = SetEnergy,
                  .StopEnergyRestoreTimer = FocusLost,
                  .UiCommon = Ui.Root,
                  .HudWidgetTemplate = Templates->EnergyHudWidgetUiTemplate,
                  .ButtonWidgetTemplate = Templates->EnergyButtonWidgetUiTemplate,
                  .ButtonWidgetMountPoint = Hud->EnergyWidgetMountPoint(),
              }));
  // Last, so that the counters are there when the HUD is told to show.
  ShowHud->Execute();
  Ui.Settle();
}

// Reaches the HUD and the plaque alike, since both were given this one features entity.
void HudFixture::SetToggle(std::string_view name, bool isOn) {
  Features->AddExternalFeatures(config::FeatureValues{{std::string(name), isOn}});
}

// The name is copied into the callback, but the fixture is not, so the callback must not outlive
// it.
std::function<void()> HudFixture::Opens(std::string name) {
  return [this, name] { Opened.push_back(name); };
}

}  // namespace town
