/*
 * Blurs a picture by drawing it repeatedly with one material, each pass reading what the last one
 * wrote.
 */
#include "game/town/rendering/BlurConfig.h"

namespace town {

void BlurConfig::Fields(engine::Fields& f) {
  f("BlurMaterial", BlurMaterial);
  f("Iterations", Iterations);
  f("Offset", Offset);
  f("RenderQueue", RenderQueue);
  f("RenderQueueOffset", RenderQueueOffset);
  f("ShowBlurredTexture", ShowBlurredTexture);
}

bool BlurConfig::Run(const Texture& source, const RenderTexture& result, const RenderTexture& spare) const {
  static const PropertyId Reach = "_Offset";
  const Texture* from = &source;
  for (int pass = 0; pass < Iterations; ++pass) {
    // Four passes go to spare, result, spare, result, and three end in spare. A single pass goes
    // straight to result.
    const RenderTexture& to = Iterations == 1 || pass % 2 == 1 ? result : spare;
    BlurMaterial->SetFloat(Reach, Offset + float(pass));
    Blit(*from, to, BlurMaterial.Get());
    from = &to;
  }
  return from == &result;
}

}  // namespace town
