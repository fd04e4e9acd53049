/*
 * Draws the camera's picture through a grading material into a texture of its own and back again.
 * The pass is created at the first request and then reused, and it reads the feature's settings by
 * reference at each run. Whether the feature is active isn't checked here, but by whoever asks for
 * its passes.
 */
#include "game/town/rendering/LookupTableFeature.h"

#include "engine/base/Log.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Shaders.h"
#include "engine/scene/Register.h"

namespace town {

RECORD(LookupTableFeature)

class LookupTableFeature::LookupTablePass final : public RenderPass {
 public:
  explicit LookupTablePass(const LookupTableConfig& config)
      : _config(config), _foggy(MaterialOf(ShaderName)), _clear(MaterialOf("LookupTableWithoutFog")) {
    Event = BeforePostProcessing;
  }

  void Execute(const RenderTexture& picture) override {
    // The fog's intensity alone picks the shader, so the variant without fog serves for 0 and
    // below.
    auto& material = _config.FogIntensity > 0 ? _foggy : _clear;
    if (!material) return Log::Warning("Material is null");
    if (!_config.LutEnabled && !_config.FogEnabled) return;
    SetProperties(*material);
    // A picture can't be read and written in the same draw, hence the detour through `_graded`,
    // which follows the picture's size.
    _graded->Resize(picture.Size());
    Blit(picture, *_graded, material.Get());
    Blit(*_graded, picture);
  }

 private:
  // Null if the shader isn't found. Both are looked up just once, when the pass is built, and
  // `Execute` then warns and leaves the picture alone whenever it needs the absent one.
  static Ref<Material> MaterialOf(std::string_view name) {
    if (auto shader = The<Shaders>().Find(name)) return New<Material>(shader);
    Log::Warning("Can't find shader {}", name);
    return nullptr;
  }

  void SetProperties(Material& material) const {
    static const PropertyId LutIntensity = "_LutIntensity", LutTex = "_LutTex", LutParams = "_LutParams",
                            FogIntensity = "_FogIntensity", FogColor = "_FogColor", FogNightColor = "_FogNightColor",
                            FogTex = "_FogTex";
    // A table that isn't there would turn everything white.
    float slices = _config.LutTexture ? float(_config.LutTexture->Height()) : 1;
    material.SetFloat(LutIntensity, _config.LutTexture ? _config.LutIntensity : 0);
    material.SetTexture(LutTex, _config.LutTexture);
    // The width and height of one texel and the index of the last slice. A table 32 high is 32 *
    // 32 = 1024 wide, which gives 1/1024, 1/32 and 31. Without a table, the 1 above keeps the
    // divisions valid.
    material.SetVector(LutParams, {1 / (slices * slices), 1 / slices, slices - 1, 0});
    material.SetFloat(FogIntensity, _config.FogIntensity);
    material.SetColor(FogColor, _config.FogColor);
    material.SetColor(FogNightColor, _config.FogNightColor);
    material.SetTexture(FogTex, _config.FogTexture);
  }

  // That of the feature, which owns this.
  const LookupTableConfig& _config;
  Ref<Material> _foggy, _clear;
  Ref<RenderTexture> _graded = New<RenderTexture>(IntVec2(1), "_TempRT");
};

void LookupTableConfig::Fields(engine::Fields& f) {
  f("LutEnabled", LutEnabled);
  f("LutIntensity", LutIntensity);
  f("LutTexture", LutTexture);
  f("FogEnabled", FogEnabled);
  f("FogIntensity", FogIntensity);
  f("FogColor", FogColor);
  f("FogNightColor", FogNightColor);
  f("FogTexture", FogTexture);
}

void LookupTableFeature::Fields(engine::Fields& f) {
  f("IsActive", IsActive);
  f("Config", Config);
}

void LookupTableFeature::AddRenderPasses(const Camera&, std::vector<Ref<RenderPass>>& passes) {
  if (!_pass) _pass = New<LookupTablePass>(Config);
  passes.push_back(_pass);
}

}  // namespace town
