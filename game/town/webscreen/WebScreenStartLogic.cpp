#include "game/town/webscreen/WebScreenStartLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/host/requests/Requests.h"
#include "game/town/input/InputLock.h"
#include "game/town/loading/SceneShortcut.h"

namespace town {

WebScreenStartLogic::WebScreenStartLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OpenWebScreen.Subscribe([this](const std::string& url) { Open(url); }));
  AddTo(this, SceneShortcut("Open WebScreen", [this] { LoadWebScreen(); }));
}

Task<> WebScreenStartLogic::Open(std::string url) {
  Log::Info("Try open web screen {}", url);
  InputLock lock(_ctx.SetInputLocked);
  auto result = co_await host::OpenWebScreenRequest(_ctx.NativeClient->Output()).Send(url);
  if (IsDisposed()) co_return;
  if (result == host::OpenWebScreenResult::success) {
    LoadWebScreen();
  } else {
    Log::Error("Web screen open failed");
  }
}

void WebScreenStartLogic::LoadWebScreen() const { TryInvoke(_ctx.LoadScene, New<WebScreenSceneContext>()); }

}  // namespace town
