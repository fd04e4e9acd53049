/*
 * Sends addresses to the host and follows the overlay that it shows. Open makes the request; the
 * host's shown and hidden messages come in as two commands, which drive NativeOverlayRouteLogic.
 * The shown one also ends the wait begun in Open. The overlay logic and the routing property both
 * lead to UpdateOverlayFlag, which sets the shared flag.
 */
#include "game/town/webview/WebViewEntity.h"

#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/handlers/Handlers.h"
#include "game/host/handlers/Serve.h"
#include "game/host/requests/Requests.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town {

WebViewEntity::WebViewEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto hidden = AddTo(this, New<Command<>>());
  AddTo(this, host::Serve(*_ctx.NativeClient, New<host::OverlayShownHandler>(_shown)));
  AddTo(this, host::Serve(*_ctx.NativeClient, New<host::OverlayHiddenHandler>(hidden)));
  _overlay = AddTo(this, New<NativeOverlayRouteLogic>({
                             .UiRoute = _ctx.UiRoute,
                             .UiUndo = _ctx.UiUndo,
                             .ShowOverlay = _shown,
                             .HideOverlay = hidden,
                             .OpenHud = [this] { _ctx.OpenHud->Execute(); },
                             .NotifyOverlayStateChanged = [this](bool) { UpdateOverlayFlag(); },
                             .PlaySound = _ctx.PlaySound,
                             .PlayHaptic = _ctx.PlayHaptic,
                         }));

  // _overlay has to be there by now, since the callback reads it.
  if (_ctx.IsUiRoutingInProgress) AddTo(this, _ctx.IsUiRoutingInProgress->Subscribe([this] { UpdateOverlayFlag(); }));
  AddTo(this, _ctx.OpenWebView->Subscribe(
                  [this](analytics::WebviewNavigationSource source, const std::string& url) { Open(source, url); }));
  AddTo(this, _ctx.OpenHudOnCloseWebView->Subscribe([this] {
    // The wish is noted twice: a page that is already there takes it from _overlay, and Open
    // carries this one over to the next.
    _opensHudAfterNext = true;
    _overlay->SetOpensHud(true);
  }));
}

void WebViewEntity::Open(analytics::WebviewNavigationSource source, const std::string& url) {
  // This overwrites what an earlier address left behind, so a wish lasts for one address, even an
  // empty one. After a wish the first Open sets true, the second false.
  _overlay->SetOpensHud(std::exchange(_opensHudAfterNext, false));
  if (IsEmpty(url)) return Log::Error("OpenURL Empty URL");
  Log::Info("Open URL: {} from {}", url, NameOf(source));
  TryInvoke(_ctx.SendWebviewOpenedAnalytics, source, url);
  auto answer = host::OpenDeepLinkRequest(_ctx.NativeClient->Output()).Send({url});
  // The host may take a while for its page.
  if (_ctx.WaitSign) _ctx.WaitSign->During(WhenAny(std::move(answer), Observable<>(_shown)));
}

void WebViewEntity::UpdateOverlayFlag() const {
  if (!_ctx.IsNativeOverlayActive || !_ctx.IsUiRoutingInProgress) return;
  _ctx.IsNativeOverlayActive->Set(_overlay->IsOverlayActive() || _ctx.IsUiRoutingInProgress->Value());
}

}  // namespace town
