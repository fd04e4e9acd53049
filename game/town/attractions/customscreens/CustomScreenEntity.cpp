#include "game/town/attractions/customscreens/CustomScreenEntity.h"

#include "engine/files/Preferences.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/app/deeplinks/DeepLinks.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/gameevents/StandardGameEvents.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::attractions {

CustomScreenEntity::CustomScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _customScreenUI = AddTo(this, New<KeyedSheet>({
                                    .Name = UiWidgetIds::CustomScreen,
                                    .PopupTemplate = _ctx.PopupTemplate,
                                    .WidgetMountPoint = _ctx.UiCommon->WidgetMountPoint(),
                                    .AssetLoader = _ctx.AssetLoader,
                                    .PlaySound = _ctx.PlaySound,
                                    .Leave = [this](KeyedSheet::Outcome outcome) { Leave(outcome); },
                                    // One that was routed away by others must not hold up the queue.
                                    .Gone = [this] { _uiHidden->Execute(); },
                                }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::CustomScreen, _customScreenUI);
  for (auto& screen : _ctx.CustomScreens) AddScreen(screen);

  auto debug = AddTo(this, New<DebugPanelWrapper>());
  auto reset = [this, &debug = *debug] {
    for (auto& screen : _ctx.CustomScreens) The<Preferences>().Remove(screen.PrefsKey);
    debug.HideDebugPanel();
  };
  debug->AddOption("Reset", reset, "Custom screens");
}

void CustomScreenEntity::OnDispose() {
  // An error screen of the host may have covered it, after which the town begins anew.
  if (_customScreenUI->IsShown() && !Runtime::Current().IsEnding()) The<Preferences>().Remove(_shown.PrefsKey);
  _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::CustomScreen);
}

Task<> CustomScreenEntity::AddScreen(network::CustomScreenData screen) {
  if (!_ctx.Features->AllowsAny(screen.FeatureToggles)) co_return;
  if (!screen.PrefsKey.empty() && The<Preferences>().Int(screen.PrefsKey) >= 1) co_return;
  // Not before it is there: while its event runs, the queue lets no link through.
  if (!co_await _customScreenUI->Prepare(screen.AssetKey) || IsDisposed()) co_return;
  Queue([this, screen] { return Open(screen); }, _ctx.IsMainScreenIdle, screen.Priority);
}

void CustomScreenEntity::Queue(std::function<Task<bool>()> open, Observable<bool> isReady, int priority) {
  auto event = AddTo(this, New<ShowScreenGameEvent>({
                               .GetOpenScreenTask = std::move(open),
                               .IsAllowedRouteState = std::move(isReady),
                               .IsMainScreenIdle = _ctx.IsMainScreenIdle,
                               .StateEvent = _ctx.UiCommon->StateEvent(),
                               .Route = [ui = _ctx.UiCommon](const RouteState& state) { ui->Route(state); },
                           }));
  _ctx.GameEvents->Add(event, priority);
}

Task<bool> CustomScreenEntity::Open(network::CustomScreenData screen) {
  if (!co_await _customScreenUI->Prepare(screen.AssetKey)) co_return false;
  co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainScreenIdle->Value(); });
  if (IsDisposed()) co_return false;
  _shown = screen;
  if (!screen.PrefsKey.empty()) The<Preferences>().Set(screen.PrefsKey, 1);
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::CustomScreen}});
  co_await Observable<>(_uiHidden);
  co_return true;
}

void CustomScreenEntity::Leave(KeyedSheet::Outcome outcome) {
  bool wasSeen = outcome != KeyedSheet::Outcome::Missing;
  if (!wasSeen) The<Preferences>().Remove(_shown.PrefsKey);
  auto link = wasSeen ? _shown.DeepLink : "";
  if (link.empty() || app::LeadsIntoGame(link)) {
    _ctx.UiCommon->Undo();
    // It comes back by the host, and waits for its turn in the queue.
    if (!link.empty()) TryInvoke(_ctx.DeepLink, link);
  } else {
    // That event begins by routing the HUD, and ends as the page covers that.
    Queue([this, link] { return FollowLink(link); }, _always, int(GameEventPriority::Maximal));
  }
  _uiHidden->Execute();
}

Task<bool> CustomScreenEntity::FollowLink(std::string link) {
  // In seconds. Some links bring no page, and the queue must not wait for one that doesn't come.
  constexpr float Patience = 5;
  _ctx.OpenHudOnCloseWebView->Execute();
  TryInvoke(_ctx.DeepLink, link);
  co_await WhenAny(_ctx.UiCommon->StateEvent(), Delay(Patience));
  co_return false;
}

}  // namespace town::attractions
