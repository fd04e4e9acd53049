#pragma once

#include "game/town/camera/CameraConfig.h"
#include "game/town/rendering/RendererData.h"

namespace town {

struct PostProcessConfig final : Object {
  Ref<town::RendererData> RendererData;
  Ref<town::CameraPresetConfig> CameraPresetConfig;
  // The blur's offset when the camera is as close as it can get.
  float BlurStrength = 0;
  // The key of a text with a `LookupConfig`.
  std::string LookupConfigAssetKey;

  void Fields(engine::Fields& f);
};

// How the picture is graded. An intensity of 0 or less turns its part off, and a texture's key may be empty.
struct LookupConfig {
  struct LutConfig {
    float Intensity = 0;
    std::string TextureKey;

    void Fields(engine::Fields& f);
  };

  struct FogConfig {
    float Intensity = 0;
    std::string ColorHex;
    std::string NightColorHex;
    std::string TextureKey;

    void Fields(engine::Fields& f);
  };

  LutConfig Lut;
  FogConfig Fog;

  void Fields(engine::Fields& f);
};

}  // namespace town
