#pragma once

#include "game/town/rendering/BlurConfig.h"

namespace town {

// How the still picture of the town behind a screen is taken.
struct BackplateConfig final : Object {
  // Without a material, passes or an offset the picture is sharp.
  town::BlurConfig BlurConfig;
  // Its size as a share of the screen's, from 0.1 to 1.
  float TextureScale = 1;

  void Fields(engine::Fields& f);
};

}  // namespace town
