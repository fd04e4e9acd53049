/*
 * Loads scenes in two steps. `Prepare` queues a loading and has its data fetched and its objects
 * built; in the clean-up phase of a frame `ActivateReady` takes those that may start, in order,
 * and changes the world's scenes. `Load` asks for both at once. A failed loading leaves the queue,
 * and its task carries the exception.
 */
#include "engine/assets/SceneLoader.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/assets/ObjectReader.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

std::vector<Ref<SceneObject>> ReadScene(std::string_view path) {
  auto file = DataFile::Find(fmt::format("scenes/{}", path));
  if (!file) throw MissingAsset(fmt::format("there is no scene '{}'", path));
  if (!file->Data.is_object() || !file->Data.contains("children")) {
    throw BadData(fmt::format("{}: a scene has its objects under the key \"children\"", file->Path));
  }
  return ObjectReader(file->Path).Read(file->Data["children"]);
}

}  // namespace

float SceneLoading::Progress() const {
  if (_result.IsDone()) return 1;
  // Half of a download gives 0.45; without a download it is 0.9 until the scene is in the world.
  return 0.9f * (_download ? _download->Progress() : 1);
}

SceneLoader::SceneLoader() {
  // The world ends what was destroyed in a frame before scenes change.
  The<World>();
  The<FrameLoop>().Always(FramePhase::CleanUp, [this] { ActivateReady(); });
}

SceneLoader::~SceneLoader() {
  for (auto& loading : _waiting) {
    for (auto& object : loading->_objects) object->DestroyNow();
  }
}

Task<Ref<Scene>> SceneLoader::Load(std::string_view path, SceneMode mode) {
  auto loading = Prepare(path, mode);
  loading->Activate();
  return loading->GetTask();
}

Ref<SceneLoading> SceneLoader::Prepare(std::string_view path, SceneMode mode) {
  auto loading = New<SceneLoading>();
  loading->_path = path;
  loading->_mode = mode;
  // Queued before reading, since a failure there removes it again; the other way round a loading
  // that fails at once would stay.
  _waiting.push_back(loading);
  Read(loading);
  return loading;
}

Task<> SceneLoader::Read(Ref<SceneLoading> loading) {
  try {
    while ((loading->_download = The<Catalogs>().Fetch(loading->_path))) co_await loading->_download->End;
    loading->_objects = ReadScene(loading->_path);
  } catch (...) {
    std::erase(_waiting, loading);
    loading->_result.Fail(std::current_exception());
  }
}

void SceneLoader::ActivateReady() {
  auto isReady = [](auto& loading) { return loading->_mayActivate; };
  while (true) {
    auto next = std::ranges::find_if(_waiting, isReady);
    // The first one that may start holds up those behind it while it downloads, which keeps the
    // order. Loadings that were only prepared are passed over.
    if (next == _waiting.end() || (*next)->_download) return;
    auto loading = *next;
    _waiting.erase(next);
    Activate(*loading);
  }
}

void SceneLoader::Activate(SceneLoading& loading) {
  auto& world = The<World>();
  // A copy, because `RemoveScene` changes the world's list during the loop below. For an added
  // scene it is empty, and both loops do nothing.
  auto old = loading._mode == SceneMode::Alone ? world.Scenes() : std::vector<Ref<Scene>>();
  for (auto& scene : old) scene->Unload();

  auto scene = world.AddScene(loading._path);
  if (loading._mode == SceneMode::Alone) world.SetActiveScene(scene);
  for (auto& gone : old) {
    world.RemoveScene(gone);
    _unloaded.OnNextEach(gone);
  }

  scene->Add(std::exchange(loading._objects, {}));
  _loaded.OnNextEach(scene);
  // Comes last, so that whoever waits for the task finds the scene awake.
  loading._result.Complete(scene);
}

}  // namespace engine
