#pragma once

#include "game/app/scenes/SceneFactory.h"

namespace content {
class KeyedAssetLoader;
}

namespace town::sample {

struct SampleTownConfig;

// Loads the sample of the town the way a town is loaded: settings, static files, catalogs, the scene, downloads with
// progress, and the player's state.
class SampleTownSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    app::SceneFactory::Ctx Services;
    Ref<Property<network::TovnikUrlsConfig>> TovnikUrlsConfigCache;
    std::function<void()> ReloadTovnikScene;
  };

  explicit SampleTownSceneLogic(Ctx ctx);
  ~SampleTownSceneLogic() override;

  Task<OperationResult> LoadAsync() override;

 private:
  Task<> LoadAndBuild();
  // Times what is left of a task, and throws when this has been disposed meanwhile.
  template <class T>
  Task<> Step(std::string name, Task<T> task);
  Task<> LoadConfig();
  Task<> LoadStaticFiles();
  Task<> LoadCatalogsAndScene();
  Task<> LoadAssets();
  Task<> LoadScenery(Ref<content::KeyedAssetLoader> loader, size_t index);
  void ReportProgress(float progress);
  void ThrowIfDisposed() const;

  Ctx _ctx;
  Ref<SampleTownConfig> _config;
  std::vector<Ref<SceneObject>> _scenery;
  std::string _step = "load_tovnik_scene_start";
  int _sentPercent;
};

}  // namespace town::sample
