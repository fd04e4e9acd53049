#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderFeature.h"
#include "engine/draw/RenderTexture.h"

namespace town {

// A blur of several passes, each of which reaches a pixel farther than the one before.
struct BlurConfig {
  // Its "_Offset" is the reach.
  Ref<Material> BlurMaterial;
  int Iterations = 4;
  // That of the first pass.
  float Offset = 1;
  // These are for `BlurFeature`: when it works, and whether it also puts the result on the screen.
  int RenderQueue = RenderPass::AfterTransparents;
  int RenderQueueOffset = 0;
  bool ShowBlurredTexture = false;

  void Fields(engine::Fields& f);

  // Runs the passes back and forth between two textures of one size. An odd number of them, but for one alone, ends in
  // `spare`; then the answer is false, and it is up to the caller to take the picture on to `result`.
  bool Run(const Texture& source, const RenderTexture& result, const RenderTexture& spare) const;
};

}  // namespace town
