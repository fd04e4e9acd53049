/*
 * Names the four sheet templates of the wipe config for the engine, so that an asset can supply
 * them.
 */
#include "game/town/minigames/wipe/WipeConfig.h"

#include "engine/scene/Register.h"

namespace town::minigames {

RECORD(WipeConfig)

void WipeConfig::Fields(engine::Fields& f) {
  f("InfoUiView", InfoUiView);
  f("Match3ConfirmUiView", Match3ConfirmUiView);
  f("MergeConfirmUiView", MergeConfirmUiView);
  f("SuccessUiView", SuccessUiView);
}

}  // namespace town::minigames
