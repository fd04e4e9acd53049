#pragma once

#include "game/town/root/TownData.h"
#include "game/town/root/TownServices.h"

namespace core {
class AssetRefDisposable;
}

namespace town {

class SceneAssets;
struct TovnikConfig;

// Brings the town up in named steps, and has it loaded anew when the player was away for long.
class TovnikSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    TownServices App;
    TownArrival Arrival;
    Ref<Property<network::TovnikUrlsConfig>> TovnikUrlsConfigCache;
    std::function<void()> ReloadTovnikScene;
  };

  explicit TovnikSceneLogic(Ctx ctx);

  // Ends when the town may be shown.
  Task<OperationResult> LoadAsync() override;

 private:
  void OnFocusChanged(app::AppFocusChangedEvent focus);
  void Leave(const std::function<void()>& loadScene);

  Task<> LoadSteps();
  Task<> LoadConfig();
  Task<> LoadConfigAssets();
  template <class T>
  Task<> LoadConfigAsset(Task<Ref<T>> load, Ref<T> TownAssets::* place);
  Task<> LoadStaticFiles();
  Task<> LoadCatalogsAndScene();
  Task<Ref<map::IMapItemsProvider>> LoadMapItems();
  Task<> LoadAssets(Ref<map::IMapItemsProvider> mapItems);
  Task<TownState> RequestState() const;
  Task<> Build();

  // Times what is left of a task, and throws when this has been disposed meanwhile.
  template <class T>
  Task<T> Step(std::string name, Task<T> task, std::vector<std::string> subSteps = {});

  Ctx _ctx;
  Ref<Command<bool>> _applicationFocusChanged;
  Ref<AssetRefDisposable> _assetRefs;
  Ref<SceneAssets> _assets;
  // For the report of a failure.
  std::string _step = "load_tovnik_scene_start";
  bool _isOpen = false;
  bool _isLeaving = false;
  bool _isStateOutdated = false;

  Ref<TovnikConfig> _config;
  TownAssets _configAssets;
  TownFiles _files;
  TownState _state;
};

}  // namespace town
