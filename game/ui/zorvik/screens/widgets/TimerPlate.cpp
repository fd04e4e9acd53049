/*
 * Counts down to a fixed end on the real-time clock. Init sets the end and writes the text; each
 * update works out anew what is left, and tells listeners when the text changes or the time runs
 * out.
 */
#include "game/ui/zorvik/screens/widgets/TimerPlate.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace ui::zorvik {

COMPONENT(TimerPlate)

void TimerPlate::Fields(engine::Fields& f) { f("TimeText", _timeText); }

void TimerPlate::Init(TimeSpan time) {
  _time = std::max(time, TimeSpan(0));
  _end = The<Clock>().RealTime() + std::chrono::duration<double>(_time).count();
  _timeText->SetText(FormatTime());
}

void TimerPlate::OnUpdate() {
  // Keeps Elapsed from being told again, or at all after Init with zero or less.
  if (IsElapsed()) return;
  std::string before = FormatTime();
  std::chrono::duration<double> left(std::max(_end - The<Clock>().RealTime(), 0.0));
  _time = std::chrono::duration_cast<TimeSpan>(left);
  std::string now = FormatTime();
  if (now != before) {
    _timeText->SetText(now);
    _valueChanged.OnNext();
  }
  if (IsElapsed()) _elapsed.OnNext();
}

std::string TimerPlate::FormatTime() const {
  auto seconds = std::chrono::duration_cast<std::chrono::seconds>(_time).count();
  return fmt::format("{}:{:02}", seconds / 60, seconds % 60);
}

}  // namespace ui::zorvik
