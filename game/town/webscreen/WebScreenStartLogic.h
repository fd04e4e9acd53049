#pragma once

#include "engine/streams/Observable.h"
#include "game/app/scenes/SceneContext.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/INativeClient.h"

namespace town {

class WaitSign;

class WebScreenSceneContext final : public app::SceneContext {
 public:
  WebScreenSceneContext() : SceneContext(app::SceneNames::WebScreen) {}

  // The player may be quicker than the change of scenes.
  bool IsPageClosed = false;
};

// Asks the host for a web page that fills the screen. If it agrees, the town makes way for a scene that costs nothing.
class WebScreenStartLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void(Ref<app::ISceneContext>)> LoadScene;
    Observable<std::string> OpenWebScreen;
    Ref<town::WaitSign> WaitSign;
  };

  explicit WebScreenStartLogic(Ctx ctx);

 private:
  Task<> Open(std::string url);
  void LoadWebScreen(Ref<WebScreenSceneContext> context) const;

  Ctx _ctx;
  Ref<WebScreenSceneContext> _opening;
};

}  // namespace town
