/*
 * Opens a web page through the host and, once that reports success, loads the web screen's scene.
 * Each opening has a context of its own, so that a close before the answer stops the load, and one
 * after it is noted where the scene can read it.
 */
#include "game/town/webscreen/WebScreenStartLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/host/handlers/Handlers.h"
#include "game/host/handlers/Serve.h"
#include "game/host/requests/Requests.h"
#include "game/town/loading/SceneShortcut.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town {

WebScreenStartLogic::WebScreenStartLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OpenWebScreen.Subscribe([this](const std::string& url) { Open(url); }));
  auto closed = AddTo(this, New<Command<>>());
  AddTo(this, host::Serve(*_ctx.NativeClient, New<host::CloseWebScreenHandler>(closed)));
  AddTo(this, closed->Subscribe([this] {
    if (_opening) _opening->IsPageClosed = true;
  }));
  AddTo(this, SceneShortcut("Open WebScreen", [this] { LoadWebScreen(New<WebScreenSceneContext>()); }));
}

Task<> WebScreenStartLogic::Open(std::string url) {
  Log::Info("Try open web screen {}", url);
  // Made before the request, so that an early close finds it. The local one stays with this call
  // if another opening replaces _opening.
  auto context = _opening = New<WebScreenSceneContext>();
  auto result =
      co_await _ctx.WaitSign->LockInputDuring(host::OpenWebScreenRequest(_ctx.NativeClient->Output()).Send(url));
  // The answer may come after disposal.
  if (IsDisposed()) co_return;
  if (result != host::OpenWebScreenResult::success) {
    Log::Error("Web screen open failed");
  } else if (!context->IsPageClosed) {
    LoadWebScreen(context);
  }
}

void WebScreenStartLogic::LoadWebScreen(Ref<WebScreenSceneContext> context) const {
  TryInvoke(_ctx.LoadScene, std::move(context));
}

}  // namespace town
