/*
 * Writes its settings into the shared renderer data when it is enabled, and puts the defaults back
 * when disabled. The curves are baked into a texture at that moment, so later changes to them show
 * only after it is enabled again.
 */
#include "game/legacy/camera/LutVolume.h"

#include "game/town/rendering/RendererData.h"

namespace legacy {

COMPONENT(LutVolume)

void LutVolume::Fields(engine::Fields& f) {
  f("RendererData", _rendererData);
  f("LutIntensity", _lutIntensity);
  f("Red", _red);
  f("Green", _green);
  f("Blue", _blue);
  f("FogIntensity", _fogIntensity);
  f("FogColor", _fogColor);
  f("FogNightColor", _fogNightColor);
}

void LutVolume::OnEnable() {
  _rendererData->LookupTable->Config = {
      .LutEnabled = _lutIntensity > 0,
      .LutIntensity = _lutIntensity,
      .LutTexture = MakeTable(),
      .FogEnabled = _fogIntensity > 0,
      .FogIntensity = _fogIntensity,
      .FogColor = _fogColor,
      .FogNightColor = _fogNightColor,
  };
}

void LutVolume::OnDisable() { _rendererData->LookupTable->Config = {}; }

// A row of square slices: red runs to the right and green upwards in each, blue from slice to slice.
Ref<Texture> LutVolume::MakeTable() const {
  constexpr int Slices = 16;
  auto graded = [](const Curve& curve, int step) {
    // Steps 0 to 15 read the curve from 0 to 1. Without the clamp a value of 1.2 would become 306
    // and wrap around to 50.
    return uint8_t(std::lround(255 * std::clamp(curve.At(float(step) / (Slices - 1)), 0.0f, 1.0f)));
  };
  Picture table({Slices * Slices, Slices});
  for (int y = 0; y < Slices; ++y) {
    // Pixel (37, 5) is in slice 2: red step 5, green step 5, blue step 2.
    for (int x = 0; x < Slices * Slices; ++x)
      table.At(x, y) = {graded(_red, x % Slices), graded(_green, y), graded(_blue, x / Slices), 255};
  }
  return New<Texture>(std::move(table), TextureOptions{.Mipmaps = false});
}

}  // namespace legacy
