/*
 * Turns taps into commands: a press stores its time, the click checks duration and distance, and
 * Click checks permission and lock before it executes the context's command and then the button's
 * own. Calling Click directly skips the tap checks.
 */
#include "game/core/legacy-ui/ClickButton.h"

#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/core/ext/CommonUtils.h"

namespace core {

COMPONENT(ClickButton)

void ClickButton::Fields(engine::Fields& f) {
  UIView::Fields(f);
  f("TimeThreshold", _timeThreshold);
  f("DistanceThreshold", _distanceThreshold);
  f("SendReport", _sendReport);
  f("AnalyticsName", _analyticsName);
  f("LockUntilEnabled", _lockUntilEnabled);
}

void ClickButton::OnPointerDown(PointerEvent&) { _pressTime = The<Clock>().Time(); }

void ClickButton::OnPointerClick(PointerEvent& event) {
  // A threshold of 0 or less turns this check off; at 1, a press of exactly one second is already
  // too long.
  if (_timeThreshold > 0 && The<Clock>().Time() - _pressTime >= _timeThreshold) return;
  if (glm::distance(event.Position, event.PressPosition) < _distanceThreshold) Click();
}

void ClickButton::Click() {
  if (!Permission() || _isLocked) return;
  ExecuteAction();
  _clicked->Execute();
  _isLocked = _lockUntilEnabled;
  if (_sendReport) Log::Info("Clicked {}", _analyticsName);
}

void ClickButton::ExecuteAction() {
  Log::Info("Button clicked: {}", CommonUtils::GetObjectHierarchy(Owner()));
  if (_ctx.OnClick) _ctx.OnClick->Execute();
}

}  // namespace core
