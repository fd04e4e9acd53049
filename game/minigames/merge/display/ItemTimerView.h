#pragma once

#include "engine/draw/Renderer.h"
#include "game/minigames/merge/display/BaseItemTimerView.h"

namespace minigames::merge {

// A dial above an item on the board.
class ItemTimerView final : public BaseItemTimerView {
 public:
  Ref<Renderer> Dial;

  void Fields(engine::Fields& f) override;

 protected:
  void UpdateCooldownProgress(float progress) override;
};

}  // namespace minigames::merge
