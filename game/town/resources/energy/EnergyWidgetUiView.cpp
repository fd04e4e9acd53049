/*
 * Shows the time until the next point of energy and keeps an arrow spinning beside it. CountDownTo
 * stores the target and switches the object on or off; while it is on, the text is worked out anew
 * from the calendar on each update, so no remaining time has to be stored and kept in step.
 */
#include "game/town/resources/energy/EnergyWidgetUiView.h"

#include "engine/frame/Calendar.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace town {

COMPONENT(EnergyRestoreTimerUiView)
COMPONENT(EnergyWidgetUiView)

void EnergyRestoreTimerUiView::Fields(engine::Fields& f) {
  f("TimerText", _timerText);
  f("ArrowTransform", _arrowTransform);
  f("RotateEase", _rotateEase);
  f("RotateLoopDelay", _rotateLoopDelay);
}

// Brings the text up to date before the first regular update, and turns the arrow upright, since a
// cancelled spin may have left it at any angle.
void EnergyRestoreTimerUiView::OnEnable() {
  OnUpdate();
  _arrowTransform->SetLocalAngles(Vec3(0));
  _sequence = New<Sequence>()
                  ->Append(SpinLocalTo(_arrowTransform, {0, 0, -360}, 1)->SetEase(_rotateEase))
                  ->AppendInterval(_rotateLoopDelay)
                  ->SetLoops(Tween::Endless);
}

// The sequence loops endlessly, so it has to be cancelled here and is built afresh on the next
// enabling.
void EnergyRestoreTimerUiView::OnDisable() { Cancel(_sequence); }

void EnergyRestoreTimerUiView::OnUpdate() {
  auto left = abs(duration_cast<std::chrono::seconds>(_restoreTimeUtc - The<Calendar>().UtcNow()));
  // The text is only rewritten when the whole second has changed. With 65 seconds left it reads
  // "01:05".
  if (std::exchange(_shown, left) == left) return;
  _timerText->SetText(fmt::format("{:02}:{:02}", left.count() / 60 % 60, left.count() % 60));
}

void EnergyRestoreTimerUiView::CountDownTo(std::optional<DateTime> restoreTimeUtc) {
  // Stored before the object is switched on, because OnEnable draws from it at once.
  if (restoreTimeUtc) _restoreTimeUtc = *restoreTimeUtc;
  Owner().SetActive(restoreTimeUtc.has_value());
}

void EnergyWidgetUiView::Fields(engine::Fields& f) {
  SlidingView::Fields(f);
  f("EnergyDynamicText", EnergyDynamicText);
  f("TimerView", TimerView);
}

}  // namespace town
