#pragma once

#include "game/app/scenes/IScene.h"
#include "game/core/entity/BaseDisposable.h"

namespace app {

// How a change of scenes has ended.
struct SceneResult : OperationResult {
  // After a failure, as the scene wishes.
  Ref<ISceneContext> WayOut;
};

// Has one scene logic at a time, and exchanges it behind the loader. It keeps no queue: ask for one after the other.
class SceneHubLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ISceneFactory> SceneFactory;
    Ref<ILoaderScreen> Loader;
  };

  static constexpr int HideLoaderDelayFrames = 5;

  explicit SceneHubLogic(Ctx ctx);

  // With `reload`, all of the old scene leaves the memory before the new one comes. After a failure there is no scene,
  // and the loader stays.
  Task<SceneResult> LoadSceneAsync(Ref<ISceneContext> context, bool reload);

  bool OutlivesNetwork() const { return _isLoaded && _currentScene && _currentScene->OutlivesNetwork(); }
  void GiveUpLoading() {
    if (!_isLoaded && _currentScene) _currentScene->GiveUpLoading();
  }

 private:
  void OnDispose() override { DisposeCurrentScene(); }

  Task<> ShowLoader();
  Task<> HideLoader();
  // Tells whether the assets were unloaded.
  Task<bool> PassThroughEmptyScene();
  Task<OperationResult> LoadNewScene(Ref<ISceneContext> context, bool unloadsAssets);
  void DisposeCurrentScene();

  Ctx _ctx;
  Ref<IScene> _currentScene;
  bool _isLoaded = false;
  bool _testSceneLoadingException = false;
};

}  // namespace app
