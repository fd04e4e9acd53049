/*
 * Runs the scene that stands in for the town while the host shows a web page, and leaves it when
 * the page is closed. A close can come at three times: before this is built, through the context;
 * during the load, so that LoadAsync reports no success and WayOut gives a TovnikSceneContext; or
 * afterwards, when Leave calls the exit itself.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/webscreen/WebScreenEntity.h"
#include "game/town/webscreen/WebScreenStartLogic.h"

namespace town {

namespace {

// What the game is while the host shows a web screen.
class WebScreenSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    std::function<void()> ExitWebScreen;
    bool IsPageClosed = false;
  };

  // _ctx is declared first, so it is already filled when _isPageClosed reads it.
  explicit WebScreenSceneLogic(Ctx ctx) : _ctx(std::move(ctx)), _isPageClosed(_ctx.IsPageClosed) {
    AddTo(this, New<WebScreenEntity>({_ctx.NativeClient, OnBehalfOf(this, [this] { Leave(); })}));
  }

  Task<OperationResult> LoadAsync() override {
    try {
      co_await The<SceneLoader>().Load(app::SceneNames::WebScreen);
    } catch (...) {
      co_return OperationResult::Fail(ErrorNames::Unknown, std::current_exception());
    }
    _isLoaded = true;
    // That is no error, so the player goes straight on to the town.
    co_return OperationResult{.IsSuccess = !_isPageClosed};
  }

  Ref<app::ISceneContext> WayOut() const override { return _isPageClosed ? New<app::TovnikSceneContext>() : nullptr; }

 private:
  void Leave() {
    _isPageClosed = true;
    // Before the load is through, the flag is enough, as LoadAsync reads it at its end.
    if (_isLoaded) TryInvoke(_ctx.ExitWebScreen);
  }

  Ctx _ctx;
  bool _isPageClosed, _isLoaded = false;
};

SCENE_LOGIC(app::SceneNames::WebScreen, [](app::SceneFactory& factory, const app::ISceneContext& context) {
  auto* opened = dynamic_cast<const WebScreenSceneContext*>(&context);
  return New<WebScreenSceneLogic>({
      .NativeClient = factory.Services().NativeClient,
      .ExitWebScreen = OnBehalfOf(&factory, [&factory] { factory.ReloadTovnikScene(); }),
      .IsPageClosed = opened && opened->IsPageClosed,
  });
})

}  // namespace

}  // namespace town
