#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class KeyedAssetLoader;
}

namespace legacy {

// The place of something that a season brings and that doesn't come with the game, such as the snowman.
class SeasonalDecorationView final : public Component {
 public:
  struct Mount {
    void Fields(engine::Fields& f);

    std::string TemplateKey;
    Ref<SceneObject> Point;
  };

  void Fields(engine::Fields& f) override;

  std::string Toggle;
  // For a toggle that hides it.
  bool IsShownWhileOff = false;
  std::vector<Ref<SceneObject>> ActivateObjects;
  std::vector<Mount> Mounts;
};

// Loads it when its toggle says so, and takes it away again.
class SeasonalDecoration final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SeasonalDecorationView> View;
    Ref<ReadOnlyProperty<bool>> Toggle;
    Ref<content::KeyedAssetLoader> AssetLoader;
    // How many loads the clouds wait for.
    Ref<Property<int>> LoadingCounter;
  };

  explicit SeasonalDecoration(Ctx ctx);

 private:
  void SetShown(bool isShown);

  const Ctx _ctx;
  // What is there now, or about to be.
  const Ref<SerialDisposable> _content = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
