#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/app/scenes/SceneNames.h"

namespace app {

namespace {

// Nothing at all, between two scenes that mustn't share the memory.
class EmptySceneLogic final : public Object, public IScene {
 public:
  Task<OperationResult> LoadAsync() override {
    co_await The<SceneLoader>().Load(SceneNames::Empty);
    co_return OperationResult::Success();
  }

  void Dispose() override {}
};

SCENE_LOGIC(SceneNames::Empty, [](SceneFactory&, const ISceneContext&) { return New<EmptySceneLogic>(); })

}  // namespace

}  // namespace app
