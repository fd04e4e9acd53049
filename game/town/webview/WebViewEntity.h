#pragma once

#include "engine/streams/Property.h"
#include "game/analytics/named/Extensions.h"
#include "game/host/INativeClient.h"
#include "game/town/webview/NativeOverlayRouteLogic.h"

namespace town {

class WaitSign;

// Has the host show web pages over the town.
class WebViewEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    Ref<ReadOnlyCommand<analytics::WebviewNavigationSource, std::string>> OpenWebView;
    std::function<void(const RouteState&)> UiRoute;
    std::function<void()> UiUndo;
    Ref<Command<>> OpenHud;
    // When the page that is there or is asked for next is closed, the HUD opens instead of what was there before.
    Ref<ReadOnlyCommand<>> OpenHudOnCloseWebView;
    // The second is true under a page and while the first is. It is only written when both are given.
    Ref<ReadOnlyProperty<bool>> IsUiRoutingInProgress;
    Ref<Property<bool>> IsNativeOverlayActive;
    std::function<void(analytics::WebviewNavigationSource, const std::string&)> SendWebviewOpenedAnalytics;
    // These may be absent.
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<town::WaitSign> WaitSign;
  };

  explicit WebViewEntity(Ctx ctx);

 private:
  void Open(analytics::WebviewNavigationSource source, const std::string& url);
  void UpdateOverlayFlag() const;

  Ctx _ctx;
  Ref<Command<>> _shown = AddTo(this, New<Command<>>());
  Ref<NativeOverlayRouteLogic> _overlay;
  // For the next page. Not every address leads to one.
  bool _opensHudAfterNext = false;
};

}  // namespace town
