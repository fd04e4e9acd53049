#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {
class ProgressBar;
}
namespace engine {
class Text;
}

namespace minigames::hatch {

class TimerWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<frame::ProgressBar> Bar;
  Ref<Text> TimerText;
  // Takes the bar's colour when time gets short, and the clock beats with the seconds.
  Ref<SceneObject> Hurry;
  Ref<Transform> Clock;
};

// How much time is left: as a bar, and in minutes and seconds. The last seconds are heard.
class TimerWidget final : public frame::SimpleWidget<TimerWidgetView> {
 public:
  TimerWidget(Ref<TimerWidgetView> view, const Ref<ReadOnlyProperty<float>>& timeLeft);

  void SetTotal(float seconds) { _total = seconds; }

  // 125.7 is "02:05".
  static std::string TextOf(float seconds);

 private:
  void ShowTime(float seconds);
  void Beat();

  float _total = 1;
  int _secondsShown = -1;
};

}  // namespace minigames::hatch
