/*
 * Counts the clicks of another button in real time while enabled, and tells when enough came in a
 * row.
 */
#include "game/ui/zorvik/common/UIButtonCounter.h"

#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

COMPONENT(UIButtonCounter)

void UIButtonCounter::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Count", _count);
  f("MaxInterval", _maxInterval);
}

void UIButtonCounter::OnEnable() {
  AddUntilDisabled(_button->Clicked().Subscribe([this] { Count(); }));
}

void UIButtonCounter::Count() {
  double now = The<Clock>().RealTime();
  // The time is replaced even when the click is late, so each pause runs from the click before,
  // not from the first of the series.
  bool goesOn = now - std::exchange(_lastClickTime, now) < _maxInterval;
  _clicks = goesOn ? _clicks + 1 : 1;
  if (_clicks < _count) return;
  Log::Info("Clicked");
  _clicks = 0;
  _clicked.OnNext();
}

}  // namespace ui::zorvik
