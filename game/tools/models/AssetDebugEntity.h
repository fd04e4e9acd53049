#pragma once

#include "engine/streams/Observable.h"
#include "engine/tasks/Task.h"
#include "game/content/TemplatePool.h"
#include "game/tools/models/AssetDebugCanvasView.h"
#include "game/tools/models/AssetDebugContainerView.h"

namespace tools {

struct AssetDebugConfig {
  void Fields(engine::Fields& f);

  Ref<AssetDebugCanvasView> CanvasTemplate;
  Ref<AssetDebugContainerView> ContainerTemplate;
  // From one model to the next in a column, from column to column, and how high they stand.
  Vec3 Offset{0, 0, 0};
};

// Stands models in a town by their keys, and shows the picture of one that is tapped. Where they come from and where
// they stand is up to the town.
class AssetDebugEntity final : public BaseDisposable {
 public:
  struct Ctx {
    AssetDebugConfig Config;
    // What the tapped things stand for.
    Observable<Ref<Object>> Taps;
    // A model of one's own; nothing when it can't be had.
    std::function<Task<Ref<SceneObject>>(std::string key)> GetModel;
    std::function<Task<Ref<Sprite>>(std::string key)> GetPicture;
    // For the next model that has come.
    std::function<Vec3()> NextPlace;
    // Has the camera see what was placed.
    std::function<void(Vec3 middle)> LookAt;
    // The line goes as soon as its keys are taken, and the picture's frame comes at once. Taps mean nothing to either.
    bool HasOnePanel = false;
  };

  explicit AssetDebugEntity(Ctx ctx);

  // Shows the button, which is all that there is to see of it at first.
  void Open();

 private:
  Task<> InstantiateAssets(std::vector<std::string> keys);
  Task<Ref<AssetDebugContainerView>> InstantiateAsset(std::string key);
  Task<> LoadPreview(std::string key);

  Ctx _ctx;
  Ref<AssetDebugCanvasView> _canvas;
  Ref<content::TemplatePool<AssetDebugContainerView>> _containers;
  int _latestPreview = 0;
};

}  // namespace tools
