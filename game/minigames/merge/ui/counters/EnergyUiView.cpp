/*
 * Shows the energy as a rolling number, a bar and a second layout for more than the maximum, with
 * a timer for the next point. SetInitial comes first, as it stores the maximum and puts everything
 * in place without animation. SetCurrent then animates from whatever is shown at that moment.
 */
#include "game/minigames/merge/ui/counters/EnergyUiView.h"

#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/merge/ui/counters/TextCounterAnimation.h"
#include "game/minigames/merge/ui/counters/TimerUiView.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"
#include "game/ui/town-common/ProgressBarWidget.h"

namespace minigames::merge {

COMPONENT(EnergyUiView)

void EnergyUiView::Fields(engine::Fields& f) {
  f("TextCurrent", TextCurrent);
  f("TextMax", TextMax);
  f("Bar", Bar);
  f("FillSpeed", FillSpeed);
  f("Overflow", Overflow);
  f("Timer", Timer);
  f("TimerShowHide", TimerShowHide);
  f("Effects", Effects);
}

void EnergyUiView::SetInitial(uint32_t current, uint32_t max) {
  _maxEnergy = max;
  TextCurrent->SetInstant(std::to_string(current));
  TextMax->SetText(fmt::format("/{}", max));
  Fill(FillFor(current));
  // Only more than the maximum counts as overflow: 100 of 100 still has the usual layout.
  current > max ? Overflow->ResetToShow() : Overflow->ResetToHide();
  TimerShowHide->ResetToHide();
}

void EnergyUiView::SetCurrent(uint32_t current) {
  TextCurrent->SetAnimated(std::to_string(current));
  // An older tween would go on writing its own amounts to the bar.
  Cancel(_fillTweener);
  // Fill keeps the amount now shown, so an interrupted change goes on from there. From 0.95 to 0.2
  // at 1.5 bars a second takes half a second.
  float target = FillFor(current), duration = std::abs(target - _fillAmount) / FillSpeed;
  _fillTweener = Tween::FromTo(this, _fillAmount, target, duration, [this](float amount) { Fill(amount); });
  current > _maxEnergy ? Overflow->PlayShow() : Overflow->PlayHide();
  Effects->Play("Change");
}

void EnergyUiView::ShowRecoveryTimer(TimeSpan time) {
  Timer->SetTime(time);
  TimerShowHide->PlayShow();
}

void EnergyUiView::HideRecoveryTimer() { TimerShowHide->PlayHide(); }

void EnergyUiView::PlayEmptyEnergyBounce() { Effects->Play("Lack"); }

void EnergyUiView::PlayEnergyCollected() { Effects->Play("Collect"); }

float EnergyUiView::FillFor(uint32_t current) const {
  // A maximum of zero gives a full bar and avoids the division. 104 of 100 is held at 1.
  return _maxEnergy == 0 ? 1 : std::min(float(current) / float(_maxEnergy), 1.0f);
}

void EnergyUiView::Fill(float amount) {
  _fillAmount = amount;
  Bar->SetProgress(amount);
}

}  // namespace minigames::merge
