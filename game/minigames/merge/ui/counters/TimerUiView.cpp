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
  int seconds = int(std::max(0.0, _end - The<Clock>().RealTime()));
  int minutes = seconds / 60, hours = minutes / 60;
  TimeText->SetText(hours > 0 ? fmt::format("{}:{:02}:{:02}", hours, minutes % 60, seconds % 60)
                              : fmt::format("{}:{:02}", minutes, seconds % 60));
}

}  // namespace minigames::merge
