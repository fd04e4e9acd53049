#include "game/minigames/merge/display/ItemTimerView.h"

namespace minigames::merge {

COMPONENT(ItemTimerView)

void ItemTimerView::Fields(engine::Fields& f) {
  f("Dial", Dial);
  f("TimerMaxValue", TimerMaxValue);
}

void ItemTimerView::StartTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime) {
  _wait = wait;
  _getCurrentUtcTime = std::move(getCurrentUtcTime);
  OnUpdate();
  Owner().SetActive(true);
}

void ItemTimerView::OnUpdate() {
  static const PropertyId Progress = "_Progress";
  if (!_getCurrentUtcTime || _wait.Duration <= TimeSpan()) return;
  using Seconds = std::chrono::duration<float>;
  float progress = Seconds(_getCurrentUtcTime() - _wait.StartUtcTime) / Seconds(_wait.Duration);
  Dial->Overrides().SetFloat(Progress, std::clamp(progress, 0.0f, TimerMaxValue));
}

}  // namespace minigames::merge
