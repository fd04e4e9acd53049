#pragma once

#include "engine/assets/Catalogs.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/CompletionSource.h"

namespace engine {

class Scene;
class SceneObject;

enum class SceneMode {
  Alone,  // takes the place of every other scene
  Added,
};

// A scene on its way into the world.
class SceneLoading final : public Object {
 public:
  // Ends when the scene is there: its components have woken and are enabled.
  Task<Ref<Scene>> GetTask() const { return _result.GetTask(); }

  // From 0 to 1. A scene that is ready waits at 0.9 until it may come to life.
  float Progress() const;

  // Lets a scene that was only prepared come to life at the end of the frame.
  void Activate() { _mayActivate = true; }

 private:
  friend class SceneLoader;

  std::string _path;
  SceneMode _mode = SceneMode::Alone;
  bool _mayActivate = false;
  // While what it lacks of a catalog is on its way.
  std::optional<AssetDownload> _download;
  std::vector<Ref<SceneObject>> _objects;
  CompletionSource<Ref<Scene>> _result{Completion::Certain};
};

// Loads scenes by their path below `scenes/` of `assets/` or of a catalog, without the extension:
// "Minigames/QCabbo/Scenes/InitialScene".
//
// The world changes at the end of a frame. First what the old scenes held is destroyed and `Unloaded` tells each of
// them, then the new one comes to life and `Loaded` tells it. Several loadings end in the order in which they were
// asked for. What lies in `World::KeptScene` stays.
class SceneLoader final : public Module {
 public:
  SceneLoader();
  ~SceneLoader() override;

  Task<Ref<Scene>> Load(std::string_view path, SceneMode mode = SceneMode::Alone);
  // Gets a scene ready that comes to life when `Activate` is called on the result.
  Ref<SceneLoading> Prepare(std::string_view path, SceneMode mode = SceneMode::Alone);

  Observable<Ref<Scene>> Loaded() const { return _loaded; }
  Observable<Ref<Scene>> Unloaded() const { return _unloaded; }

 private:
  Task<> Read(Ref<SceneLoading> loading);
  void ActivateReady();
  void Activate(SceneLoading& loading);

  std::vector<Ref<SceneLoading>> _waiting;
  Subject<Ref<Scene>> _loaded, _unloaded;
};

}  // namespace engine
