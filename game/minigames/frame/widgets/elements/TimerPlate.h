#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::frame {

// The seconds that something still lasts.
class TimerPlate final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetTime(float seconds);

  Ref<Text> TimerText;
  // What beats with the seconds.
  Ref<RectTransform> Number;
};

}  // namespace minigames::frame
