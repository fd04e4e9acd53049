/*
 * Names the two settings of the backplate's picture for the engine.
 */
#include "game/town/ui/backplate/BackplateConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(BackplateConfig)

void BackplateConfig::Fields(engine::Fields& f) {
  f("BlurConfig", BlurConfig);
  f("TextureScale", TextureScale);
}

}  // namespace town
