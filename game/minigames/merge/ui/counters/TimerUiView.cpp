/*
 * Stores the moment at which the countdown ends, not the time left, so each redraw works out the
 * rest from the real-time clock and no error adds up.
 */
#include "game/minigames/merge/ui/counters/TimerUiView.h"

#include "engine/frame/Clock.h"
#include "engine/text/Text.h"

namespace minigames::merge {

COMPONENT(TimerUiView)

void TimerUiView::Fields(engine::Fields& f) { f("TimeText", TimeText); }

void TimerUiView::SetTime(TimeSpan time) {
  _end = The<Clock>().RealTime() + std::chrono::duration<double>(time).count();
  Show();
}

void TimerUiView::Show() const {
  // The fraction is cut off and a past end gives 0: with 90.7 seconds left the label reads 1:30.
  int seconds = int(std::max(0.0, _end - The<Clock>().RealTime()));
  TimeText->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
}

}  // namespace minigames::merge
