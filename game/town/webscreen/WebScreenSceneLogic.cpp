#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/town/webscreen/WebScreenEntity.h"

namespace town {

namespace {

// What the game is while the host shows a web screen.
class WebScreenSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  using Ctx = WebScreenEntity::Ctx;

  explicit WebScreenSceneLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<OperationResult> LoadAsync() override {
    try {
      co_await The<SceneLoader>().Load(app::SceneNames::WebScreen);
      AddTo(this, New<WebScreenEntity>(_ctx));
      co_return OperationResult::Success();
    } catch (...) {
      co_return OperationResult::Fail(ErrorNames::Unknown, std::current_exception());
    }
  }

 private:
  Ctx _ctx;
};

SCENE_LOGIC(app::SceneNames::WebScreen, [](app::SceneFactory& factory, const app::ISceneContext&) {
  return New<WebScreenSceneLogic>({
      .NativeClient = factory.Services().NativeClient,
      .ExitWebScreen = OnBehalfOf(&factory, [&factory] { factory.ReloadTovnikScene(); }),
  });
})

}  // namespace

}  // namespace town
