/*
 * Binds the stored names of the post-processing settings to their members. `PostProcessConfig` is
 * registered as a record, while `LookupConfig` is read from JSON text.
 */
#include "game/town/rendering/PostProcessConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(PostProcessConfig)

void PostProcessConfig::Fields(engine::Fields& f) {
  f("RendererData", RendererData);
  f("CameraPresetConfig", CameraPresetConfig);
  f("BlurStrength", BlurStrength);
  f("LookupConfigAssetKey", LookupConfigAssetKey);
}

void LookupConfig::LutConfig::Fields(engine::Fields& f) {
  // These lower-case names are the keys in the JSON, so renaming one breaks existing texts.
  f("intensity", Intensity);
  f("texture", TextureKey);
}

void LookupConfig::FogConfig::Fields(engine::Fields& f) {
  f("intensity", Intensity);
  f("color", ColorHex);
  f("nightColor", NightColorHex);
  f("texture", TextureKey);
}

void LookupConfig::Fields(engine::Fields& f) {
  f("lut", Lut);
  f("fog", Fog);
}

}  // namespace town
