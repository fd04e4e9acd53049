/*
 * Sets up the menus around the town: their canvas, their states, the web pages, the request for a
 * review and the developers' tools. What ties them together is IsMainScreenIdle, which StartMenus
 * writes from the name of the current state and which AnswerWait and the review request read.
 * AddMenuCanvas reads the blur source from the camera entity at once, so the camera must be there
 * before it.
 */
#include "game/legacy/scene/wiring/Menus.h"

#include "engine/assets/Assets.h"
#include "engine/draw/BlurSource.h"
#include "game/config/game/GameConfig.h"
#include "game/content/TemplateContent.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/INativeBridge.h"
#include "game/legacy/camera/CameraEntity.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/events/ReviewRequestEvent.h"
#include "game/legacy/maps/UICanvasGraphicRaycasterEntity.h"
#include "game/legacy/maps/UiContentMap.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/scene/IDeveloperTools.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace legacy::wiring {

namespace {

// The component is looked up on the original, and the map keeps the content made from it. Callers
// can therefore hand the result on without storing it themselves.
template <class T>
Ref<content::TemplateContent<T>> ContentOf(RegionMap& map, const Ref<SceneObject>& original) {
  return map.Keep(content::AsTemplateContent(original->GetComponent<T>()));
}

}  // namespace

void AddMenuCanvas(RegionMap& map) {
  auto& templates = *map.UiContentMap;
  map.Menus.Canvases = map.Add<ui::zorvik::CanvasEntity>({
      .SnapshotContent = ContentOf<ui::zorvik::ZorvikSnapshot>(map, templates.SnapshotCanvas),
      .UnderlayContent = ContentOf<ui::zorvik::ZorvikUnderlayImage>(map, templates.UnderlayImageCanvas),
      .UiCanvasContent = ContentOf<Canvas>(map, templates.UiCanvas),
      .BlurImageSource = content::AsInstanceContent(map.Camera.Entity->BlurImageSource()),
      .PostProcessingActive = map.Menus.PostProcessingActive,
      .SnapshotQualityTires = templates.SnapshotQualityTires,
      .CurrentQualityLevel = map.CurrentQualityLevel,
      .SnapshotIgnoreLayers = {"SnapshotIgnore"},
  });
  // The canvas is taken from the entity just added and not from the template, so that the
  // raycaster and the content of the menus both work on the same one.
  auto& canvas = map.Menus.Canvases->UiCanvas();
  map.Add<UICanvasGraphicRaycasterEntity>(
      {.CameraNavigationInteracting = map.Input.CameraNavigationInteracting, .UICanvas = canvas});
  The<AnswerWait>().Sign =
      map.Keep(New<town::WaitSign>(The<Assets>().Load<town::WaitSignView>("town/ui/WaitSign"), New<Command<bool>>()));
  // This is the property itself and not its present value, so the sign follows each later change
  // that StartMenus makes.
  The<AnswerWait>().IsTownBare = map.Menus.IsMainScreenIdle;
  The<UiStaticTemp>().Content = map.Keep(New<UserInterfaceContent>(&canvas->GetTransform()));
}

void StartMenus(RegionMap& map) {
  auto menus = ContentOf<core::graph::StateMachine>(map, map.UiContentMap->StateMachine)->Get();
  map.Keep(menus->OnStateChanged().Subscribe(
      [isIdle = map.Menus.IsMainScreenIdle](const std::string&, const std::string& state) {
        // The name has to match in full: "main_screen_idle" gives true, while "daily_show" gives
        // false. Since each change of state writes the value, leaving the main screen clears it
        // again.
        isIdle->Set(state == "main_screen_idle");
      }));
}

void AddWebPages(RegionMap& map) {
  map.Add<TovnikUrlsEntity>({.IsTesting = config::GameConfig::Instance()->EnvironmentConfig.IsTesting});
  // Only lets through one kind of answer from the host, so other native callbacks never execute
  // WebViewClosed.
  map.Keep(host::Only<host::WebViewClosedResponse>(map.NativeCallback).Subscribe([closed = map.Menus.WebViewClosed] {
    closed->Execute();
  }));
}

// Nobody is asked who hasn't seen the town yet.
void AddReviewRequests(RegionMap& map) {
  auto& isIdle = map.Menus.IsMainScreenIdle;
  // Where drops the false values and First ends the subscription after one true. With false, true,
  // false, true the event is added at the second value, and the fourth adds no other.
  map.Keep(isIdle->Where([](bool isIdleNow) { return isIdleNow; }).First().Subscribe([&map] {
    map.Add<ReviewRequestEvent>({.IsMainScreenIdle = map.Menus.IsMainScreenIdle});
  }));
}

void AddDeveloperTools(RegionMap& map) {
  // The toggle is asked before the load, so that players without it don't pay for the asset.
  if (!map.IsOn(std::string(FeatureNames::DevelopersTown))) return;
  auto tools = map.Keep(content::AsTemplateContent(The<Assets>().Load<SceneObject>("tools/towns/RegionMap")))->Get();
  tools->GetComponent<IDeveloperTools>()->Open(map.Input.TapPerform);
}

}  // namespace legacy::wiring
