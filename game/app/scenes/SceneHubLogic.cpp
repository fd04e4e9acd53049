/*
 * Swaps the running scene for another: the loader goes up, the old scene is disposed, a reload
 * passes through the empty scene, then the new scene loads and the loader goes. Trouble with the
 * loader or the empty scene is logged and passed over, while a failure of the new scene becomes
 * the result. The hub may be disposed during a wait, so the load checks for that before it makes a
 * scene and again afterwards.
 */
#include "game/app/scenes/SceneHubLogic.h"

#include "engine/assets/Assets.h"
#include "engine/tasks/Waits.h"
#include "game/app/scenes/SceneContext.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace app {

namespace {

// What fails on the way is logged, and doesn't stop a change of scenes.
template <class T>
Task<T> Guarded(Task<T> part) {
  try {
    // Awaited here, not handed on as a task, so that a failure is thrown inside this `try`.
    co_return co_await part;
  } catch (...) {
    Log::Exception();
  }
  // For the pass through the empty scene this is false, so the assets count as not unloaded and
  // `LoadNewScene` sees to them.
  co_return T();
}

}  // namespace

SceneHubLogic::SceneHubLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, New<DebugPanelWrapper>())
      ->AddField(
          "Test scene loading exception", [this] { return _testSceneLoadingException; },
          [this](bool fails) { _testSceneLoadingException = fails; }, "Default", 0);
}

Task<SceneResult> SceneHubLogic::LoadSceneAsync(Ref<ISceneContext> context, bool reload) {
  co_await Guarded(ShowLoader());
  DisposeCurrentScene();
  // Once disposed, it must not take the world from whoever came after it.
  bool hasUnloaded = reload && !IsDisposed() && co_await Guarded(PassThroughEmptyScene());
  OperationResult result;
  // A scene made after the disposal would have nobody to dispose it, as `OnDispose` has already
  // run.
  if (!IsDisposed()) result = co_await LoadNewScene(context, !hasUnloaded);
  if (IsDisposed()) co_return SceneResult{OperationResult::Fail(ErrorNames::ObjectWasDisposed)};

  _isLoaded = result.IsSuccess;
  if (_isLoaded) {
    co_await Guarded(HideLoader());
    co_return SceneResult{result};
  }
  // Asked before the scene is let go. There is none to ask if the factory threw.
  auto wayOut = _currentScene ? _currentScene->WayOut() : nullptr;
  DisposeCurrentScene();
  co_return SceneResult{result, wayOut};
}

Task<> SceneHubLogic::ShowLoader() { co_await _ctx.Loader->ShowLoader(); }

Task<> SceneHubLogic::HideLoader() {
  _ctx.Loader->HideLoader();
  co_await DelayFrames(HideLoaderDelayFrames);
}

Task<bool> SceneHubLogic::PassThroughEmptyScene() {
  auto empty = _ctx.SceneFactory->Get(*New<EmptySceneContext>());
  co_await empty->LoadAsync();
  empty->Dispose();
  The<Assets>().UnloadUnused();
  co_return true;
}

Task<OperationResult> SceneHubLogic::LoadNewScene(Ref<ISceneContext> context, bool unloadsAssets) {
  try {
    _currentScene = _ctx.SceneFactory->Get(*context);
    if (!_currentScene) co_return OperationResult::Fail(ErrorNames::LoadScene, "Scene is null");
    OperationResult result = co_await _currentScene->LoadAsync();
    // After the load, so that assets which the new scene shares with the old one are in use again
    // and stay.
    if (unloadsAssets) The<Assets>().UnloadUnused();
    // Cleared as it is read: the switch fails one load, and the next goes through.
    if (std::exchange(_testSceneLoadingException, false)) throw Failure("Test scene loading exception");
    co_return result;
  } catch (...) {
    co_return OperationResult::Fail(ErrorNames::LoadScene, std::current_exception());
  }
}

void SceneHubLogic::DisposeCurrentScene() {
  _isLoaded = false;
  // The member is emptied first, so a second call finds nothing to dispose, even if this `Dispose`
  // throws.
  if (auto scene = std::exchange(_currentScene, nullptr)) LogFailures([&] { scene->Dispose(); });
}

}  // namespace app
