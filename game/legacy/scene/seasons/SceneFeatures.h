#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/config/features/FeaturesEntity.h"

namespace content {
class KeyedAssetLoader;
}
namespace engine {
class Material;
class SceneObject;
}  // namespace engine

namespace legacy {

// How the map changes with the seasons, and with whatever else has a toggle. What of it stands in the scene is a
// `FeatureObjects` or a `SeasonalDecorationView` there.
class SceneFeatures final : public BaseDisposable {
 public:
  struct Ctx {
    FeatureEnabledFunc GetFeatureEnabled;
    // Templates: the colours of spring, and falling snow.
    Ref<SceneObject> SpringVolume, NySnowFx;
    // Turns white by its "_Snow".
    Ref<Material> Ground;
    // Empty while the player isn't known.
    Ref<ReadOnlyProperty<std::string>> UserId;
    // Whether the camera's picture may have effects.
    Ref<ReadOnlyProperty<bool>> PostProcessingActive;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<Property<int>> LoadingCounter;
  };

  explicit SceneFeatures(Ctx ctx);

 protected:
  void OnDispose() override;

 private:
  void AddObjects();
  void AddDecorations();
  void AddSpringLook();
  void AddSnow();
  void Follow(std::string_view toggle, std::function<void(bool)> act);

  const Ctx _ctx;
};

}  // namespace legacy
