/*
 * Builds the older town in its constructor, part by part, and owns each part as a child. The order
 * matters: the scene's config gives the mount point and the spots, and the camera control has to
 * exist before the sounds, which take its distance. The ground is loaded by a task of its own
 * while the rest goes on. Commands made along the way link the interface, the web view and the
 * exit, and the last step executes the one that opens the base screen.
 */
#include "game/town/first-town/LegacyTovnikEntity.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/World.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/config/quality/QualityChangeLogic.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/TemplateContent.h"
#include "game/town/camera/CameraEntity.h"
#include "game/town/daytime/DaytimeEntity.h"
#include "game/town/first-town/LegacyTovnikConfig.h"
#include "game/town/first-town/LegacyTovnikUiEntity.h"
#include "game/town/first-town/LegacyTovnikViews.h"
#include "game/town/input/InputsEntity.h"
#include "game/town/loading/ExitToTownLogic.h"
#include "game/town/sounds/SoundsEntity.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/webview/WebViewEntity.h"

namespace town {

LegacyTovnikEntity::LegacyTovnikEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Without a name no quality logic is added, and the quality stays as it was.
  if (auto& name = _ctx.Config->QualityAssetName; !name.empty()) AddTo(this, New<config::QualityChangeLogic>(name));
  // The scene has to be loaded by now, as its config object is used without a check.
  auto scene = The<World>().Find<LegacyTovnikSceneConfig>();
  // The task is not awaited, so the ground may come after all the other parts, and nothing below
  // may count on it.
  AddMap(scene->MapMountPoint);
  auto camera = AddCamera();
  AddDaytime();
  AddTo(this, New<LegacyDecorsLogic>({
                  .SceneConfig = scene,
                  .DecorsBySpots = _ctx.DecorsBySpots,
                  .DecorContainerTemplate = _ctx.Config->DecorContainerTemplate,
                  .AssetLoader = _ctx.AssetLoader,
              }));
  AddSounds(*camera);
  AddInterface();
}

// A failure leaves the scene without ground, but with its way back.
Task<> LegacyTovnikEntity::AddMap(Ref<Transform> mountPoint) {
  auto& key = _ctx.Config->MapAssetKey;
  // The check comes before the load, so a key that was not preloaded fails with its name in the
  // message.
  if (!_ctx.AssetLoader->IsAssetLoaded(key)) {
    throw std::out_of_range(fmt::format("Asset {} is not downloaded, you must preload it", key));
  }
  auto ground = co_await _ctx.AssetLoader->LoadAssetAsync<SceneObject>(key);
  // The entity may have been disposed during the load, and a child added then would miss the
  // disposal that has already run.
  if (!IsDisposed()) AddTo(this, content::AsTemplateContent(ground, mountPoint.Get()))->Get();
}

void LegacyTovnikEntity::AddDaytime() {
  // The time step is passed as a function, so the clock is read anew at each call.
  AddTo(this, New<DaytimeEntity>({
                  .Config = _ctx.Config->DaytimeConfig,
                  .GetDeltaTime = [] { return The<Clock>().DeltaTime(); },
                  .DaytimePlay = _never,
                  .IsOnboaringEnabled = _never,
              }));
}

Ref<CameraEntity> LegacyTovnikEntity::AddCamera() {
  auto camera = AddTo(this, content::AsTemplateContent(_ctx.Config->CameraConfig->CameraTemplate))->Get();
  auto actions = AddTo(this, New<Tovnik2InputActions>());
  // One set of actions serves both the scene input and the keyboard input, so it is enabled once
  // for the two.
  actions->Enable();
  AddSceneInput(camera, actions);
  auto control = AddTo(this, New<CameraEntity>({
                                 .Camera = camera,
                                 .Config = _ctx.Config->CameraConfig,
                                 .MultiTouchInput = AddTo(this, New<MultiTouchInput>(_never)),
                                 .KeyboardInput = AddTo(this, New<KeyboardInput>(actions)),
                                 .CameraRect = AddTo(this, New<Property<Rect>>(_ctx.Config->CameraBounds)),
                                 .IsMapRendering = _isMapRendering,
                                 .IsDistrictEditMode = _never,
                             }));
  // Set before the control is handed out, so that the sounds, built later, get it at the
  // configured distance.
  control->SetDistance(_ctx.Config->CameraDistance);
  return control;
}

// Touches are recognised, though nothing here answers to them.
void LegacyTovnikEntity::AddSceneInput(const Ref<Camera>& camera, const Ref<Tovnik2InputActions>& actions) {
  AddTo(this, New<InputsEntity>({
                  .Camera = camera,
                  .Config = _ctx.Config->InputConfig,
                  .ClickEvent = AddTo(this, New<Command<ClickInteraction>>()),
                  .ClickFilters = New<FilterGroup>(),
                  .DragEnabled = _never,
                  .DragEvent = AddTo(this, New<Command<DragInteraction>>()),
                  .DragFilters = New<FilterGroup>(),
                  .HoldEvent = AddTo(this, New<Command<HoldInteraction>>()),
                  .HoldFilters = New<FilterGroup>(),
                  .Tovnik2InputActions = actions,
              }));
}

void LegacyTovnikEntity::AddSounds(const CameraEntity& camera) {
  // The saved sound setting is loaded once, as the first value of its property. Of a focus event
  // only the flag is passed on.
  AddTo(this, New<SoundsEntity>({
                  .Config = _ctx.Config->SoundsConfig,
                  .IsSoundEnabled = AddTo(this, New<Property<bool>>(_ctx.App.SoundSettingsPrefs->Load())),
                  .NormalizedDistance = camera.GetCameraTransform()->NormDistance(),
                  .ApplicationFocusChanged = _ctx.App.ApplicationFocused.Select(
                      [](app::AppFocusChangedEvent focus) { return focus.IsFocused; }),
                  .PlaySound = AddTo(this, New<Command<SoundType>>()),
              }));
}

// Makes the commands first, then the parts that execute them or listen to them, and opens the base
// screen at the end.
void LegacyTovnikEntity::AddInterface() {
  using analytics::WebviewNavigationSource;
  auto backButtonClicked = AddTo(this, New<Command<BackButtonClickedEvent>>());
  auto openUrl = AddTo(this, New<Command<WebviewNavigationSource, std::string>>());
  auto openBaseScreen = AddTo(this, New<Command<>>());
  // The interface is given this same command for its back button, so a tap there reaches the exit
  // logic without either knowing the other.
  AddTo(this, New<ExitToTownLogic>({.ReturnToTown = _ctx.ExitLegacyTovnik, .Exit = backButtonClicked}));

  // The command and a copy of the address are captured, as the button is tapped long after this
  // method has returned.
  auto openStatistics = [openUrl, url = _ctx.TovnikUrlsConfig.LegacyTovnikPlayerStatsUrl] {
    openUrl->Execute(WebviewNavigationSource::LegacyTovnikStatsButton, url);
  };
  // Made before the web view, which routes and undoes through this screen.
  auto screen = AddTo(this, New<LegacyTovnikUiEntity>({
                                .Config = _ctx.Config,
                                .IsMapRendering = _isMapRendering,
                                .BackButtonClicked = backButtonClicked,
                                .OnWebButtonClick = openStatistics,
                            }));
  // Opening the statistics only names a source and a page. The report is left to the web view,
  // which gets this callback for it.
  auto report = [reports = _ctx.App.Analytics](WebviewNavigationSource source, const std::string& url) {
    analytics::SendWebViewOpened(*reports, source, url);
  };
  // The web view returns to the HUD by the same command that opens the base screen at the start,
  // so both ways lead to the same buttons.
  AddTo(this, New<WebViewEntity>({
                  .NativeClient = _ctx.App.NativeClient,
                  .OpenWebView = openUrl,
                  .UiRoute = [screen](const RouteState& state) { screen->Route(state); },
                  .UiUndo = [screen] { screen->Undo(); },
                  .OpenHud = openBaseScreen,
                  .OpenHudOnCloseWebView = AddTo(this, New<Command<>>()),
                  .SendWebviewOpenedAnalytics = report,
              }));

  AddTo(this, openBaseScreen->Subscribe([screen, features = _ctx.App.Features] {
    RouteState buttons{.Widgets = {UiWidgetIds::BackButton}};
    // The feature is read at each opening, so a change takes effect the next time the base screen
    // is opened. Off, the route has the back button alone; on, the button for the statistics joins
    // it.
    if (features->GetFeature(config::FeatureNames::LegacyTovnikStats)->CurrentValue()) {
      buttons.Widgets.push_back(UiWidgetIds::LegacyTovnikWebView);
    }
    screen->Route(buttons);
  }));
  // This has to follow the subscription above, or nothing would hear it and the town would start
  // without its buttons.
  openBaseScreen->Execute();
}

}  // namespace town
