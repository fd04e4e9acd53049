/*
 * Turns a wait and a clock into a share of the time gone by, which derived views draw on each
 * update.
 */
#include "game/minigames/merge/display/BaseItemTimerView.h"

namespace minigames::merge {

COMPONENT(BaseItemTimerView)

void BaseItemTimerView::StartTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime) {
  _wait = wait;
  _getCurrentUtcTime = std::move(getCurrentUtcTime);
  // Draws the new wait before the dial is shown, or it could appear with the progress of an
  // earlier one.
  OnUpdate();
  Owner().SetActive(true);
}

void BaseItemTimerView::OnUpdate() {
  // Updates may come before the first start, and a wait without length would divide by zero.
  if (!_getCurrentUtcTime || _wait.Duration <= TimeSpan()) return;
  using Seconds = std::chrono::duration<float>;
  // After 30 of 60 seconds it is 0.5. After 59 it would be 0.98, but the default limit holds it at
  // 0.95.
  float progress = Seconds(_getCurrentUtcTime() - _wait.StartUtcTime) / Seconds(_wait.Duration);
  UpdateCooldownProgress(std::clamp(progress, 0.0f, TimerMaxValue));
}

}  // namespace minigames::merge
