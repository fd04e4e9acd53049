/*
 * Ties the town's life to the loading and unloading of scenes, from the constructor's two
 * subscriptions until disposal. The flag for others is set after the town is built and cleared
 * after it is disposed.
 */
#include "game/legacy/root/SceneLoad.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/maps/SceneConstants.h"

namespace legacy {

SceneLoad::SceneLoad(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, The<SceneLoader>().Unloaded().Subscribe([this](const Ref<Scene>& scene) {
    Release();
    if (scene->Name() == SceneConstants::MainSceneName) ReleaseModels();
  }));
  AddTo(this, The<SceneLoader>().Loaded().Subscribe([this](const Ref<Scene>& scene) {
    if (scene->Name() == SceneConstants::MainSceneName) Build();
  }));
}

void SceneLoad::Build() {
  _town = AddTo(this, New<GameSceneEntity>(_ctx.Town));
  _ctx.IsSceneLoaded->Set(true);
}

// What has ended stays in memory until the frame is over, and holds them.
Task<> SceneLoad::ReleaseModels() {
  // The object may itself be disposed during this frame, hence the check after it.
  co_await DelayFrames(1);
  if (!IsDisposed()) The<ResourcesStatic>().ReleaseAll();
}

void SceneLoad::Release() {
  // The field is emptied first, so a second Release finds no town to dispose.
  if (auto town = std::exchange(_town, nullptr)) town->Dispose();
  _ctx.IsSceneLoaded->Set(false);
}

}  // namespace legacy
