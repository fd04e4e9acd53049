#pragma once

#include "game/minigames/merge/display/BaseItemTimerView.h"

namespace engine {
class Image;
}

namespace minigames::merge {

// A picture that fills while one waits.
class FilledTimerUiView final : public BaseItemTimerView {
 public:
  Ref<Image> Filled;

  void Fields(engine::Fields& f) override;

 protected:
  void UpdateCooldownProgress(float progress) override;
};

}  // namespace minigames::merge
