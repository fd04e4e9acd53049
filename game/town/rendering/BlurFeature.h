#pragma once

#include "game/town/rendering/BlurConfig.h"

namespace town {

// Keeps a blurred copy of the camera's picture at half its size, which every shader can read as "_CameraBlurTexture".
class BlurFeature final : public RenderFeature {
 public:
  static constexpr int MostIterations = 16;

  BlurConfig Config;

  void Fields(engine::Fields& f);
  void AddRenderPasses(const Camera& camera, std::vector<Ref<RenderPass>>& passes) override;

 private:
  class BlurPass;

  Ref<BlurPass> _pass;
};

}  // namespace town
