#pragma once

#include "engine/base/DateTime.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::merge {

// Counts down in real time, whatever else stands still: "1:30".
class TimerUiView final : public core::UiComponent {
 public:
  Ref<Text> TimeText;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override { Show(); }

  void SetTime(TimeSpan time);

 private:
  void Show() const;

  // In seconds of real time.
  double _end = 0;
};

}  // namespace minigames::merge
