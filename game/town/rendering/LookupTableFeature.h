#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/RenderFeature.h"
#include "engine/draw/Texture.h"

namespace town {

struct LookupTableConfig {
  bool LutEnabled = false;
  float LutIntensity = 0;
  // A row of square slices, as many as each is high.
  Ref<Texture> LutTexture;
  bool FogEnabled = false;
  float FogIntensity = 0;
  Color FogColor, FogNightColor;
  // Tells where in the picture the fog lies; everywhere without it.
  Ref<Texture> FogTexture;

  void Fields(engine::Fields& f);
};

// Grades the colours of the camera's picture by a table, and tints it with fog.
class LookupTableFeature final : public RenderFeature {
 public:
  static constexpr std::string_view ShaderName = "Tovnik2/Post/LookupTable";

  LookupTableConfig Config;

  void Fields(engine::Fields& f);
  void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) override;

 private:
  class LookupTablePass;

  Ref<LookupTablePass> _pass;
};

}  // namespace town
