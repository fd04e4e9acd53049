/*
 * Follows the time that is left: the bar moves with every change, but the text and the warning are
 * touched only when the whole second changes. SetTotal gives the bar its full length; until then
 * the total is 1, and the bar stays full down to the last second.
 */
#include "game/minigames/hatch/screens/TimerWidget.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::hatch {

COMPONENT(TimerWidgetView)

void TimerWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Bar", Bar);
  f("TimerText", TimerText);
  f("Hurry", Hurry);
  f("Clock", Clock);
}

TimerWidget::TimerWidget(Ref<TimerWidgetView> view, const Ref<ReadOnlyProperty<float>>& timeLeft)
    : SimpleWidget(std::move(view)) {
  AddTo(this, timeLeft->Subscribe([this](float seconds) { ShowTime(seconds); }));
}

std::string TimerWidget::TextOf(float seconds) {
  int whole = int(seconds);
  return fmt::format("{:02}:{:02}", whole / 60, whole % 60);
}

void TimerWidget::ShowTime(float seconds) {
  constexpr int Hurry = 10;
  _view->Bar->SetProgress(std::clamp(seconds / _total, 0.0f, 1.0f));
  // Fractions are cut off, so 9.9 is shown as 00:09 and already counts as hurry.
  int whole = int(seconds), before = std::exchange(_secondsShown, whole);
  if (whole == before) return;
  _view->TimerText->SetText(TextOf(seconds));
  _view->Hurry->SetActive(whole < Hurry);
  // Beats only on a step of exactly one second down, so neither the first value nor a jump to a
  // new time is heard.
  if (whole < Hurry && whole == before - 1) Beat();
}

void TimerWidget::Beat() {
  constexpr float Duration = 0.3f;
  The<Sounds>().Play("event:/MiniGames/Hatch/Tick");
  // The last punch is brought to its end first, or the new one would start from a half-swollen
  // clock.
  CompleteTweens(_view->Clock);
  PunchScale(_view->Clock, Vec3(0.25f), Duration, 2);
}

}  // namespace minigames::hatch
