#pragma once

#include "engine/streams/Property.h"
#include "game/config/features/IFeatures.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/rendering/PostProcessConfig.h"

namespace town {

// Takes charge of the camera's effects, each behind its toggle: the grading is on once its settings are loaded, and the
// blur while the camera is pressed in beyond its nearest distance. Without this entity they stay as they are stored.
class PostProcessEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<PostProcessConfig> Config;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<ReadOnlyProperty<float>> CameraDistance;
  };

  explicit PostProcessEntity(Ctx ctx);

 private:
  void OnDispose() override { DeactivateFeatures(); }
  void DeactivateFeatures();

  Task<> LoadLookupConfig();
  Task<> LoadLut(LookupConfig::LutConfig lut);
  Task<> LoadFog(LookupConfig::FogConfig fog);
  void SetBlurStrength(float distance);

  Ctx _ctx;
  Ref<LookupTableFeature> _lookup;
  Ref<BlurFeature> _blur;
};

}  // namespace town
