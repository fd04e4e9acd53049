#pragma once

#include "engine/base/DateTime.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace ui::zorvik {

// Counts down in minutes and seconds, also while the game is paused. Hidden, it tells nothing, and goes on as soon as
// it is back.
class TimerPlate final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Init(TimeSpan time);

  bool IsElapsed() const { return _time < std::chrono::milliseconds(2); }
  // What is left: "65:03".
  std::string FormatTime() const;

  // Once for each countdown, but not for one that had no time from the start.
  Observable<> Elapsed() const { return _elapsed; }
  // It shows something else.
  Observable<> ValueChanged() const { return _valueChanged; }

 private:
  Ref<Text> _timeText;
  TimeSpan _time{0};
  // In seconds of real time.
  double _end = 0;
  Subject<> _elapsed{this}, _valueChanged{this};
};

}  // namespace ui::zorvik
