#pragma once

#include "engine/base/DateTime.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Animator;
class Text;
}  // namespace engine
namespace ui::town {
class GroupShowHideAnimation;
class ProgressBarWidget;
}  // namespace ui::town

namespace minigames::merge {

class TextCounterAnimation;
class TimerUiView;

// How much energy there is, on a bar that fills, and when the next point is back.
class EnergyUiView final : public core::UiComponent {
 public:
  Ref<TextCounterAnimation> TextCurrent;
  Ref<Text> TextMax;
  Ref<ui::town::ProgressBarWidget> Bar;
  // In whole bars a second.
  float FillSpeed = 1.5f;
  // The other layout, for more energy than there is room for.
  Ref<ui::town::GroupShowHideAnimation> Overflow;
  Ref<TimerUiView> Timer;
  Ref<ui::town::GroupShowHideAnimation> TimerShowHide;
  // Has the states "Change", "Lack" and "Collect".
  Ref<Animator> Effects;

  void Fields(engine::Fields& f) override;

  void SetInitial(uint32_t current, uint32_t max);
  void SetCurrent(uint32_t current);

  void ShowRecoveryTimer(TimeSpan time);
  void HideRecoveryTimer();

  void PlayEmptyEnergyBounce();
  void PlayEnergyCollected();

 private:
  float FillFor(uint32_t current) const;
  void Fill(float amount);

  uint32_t _maxEnergy = 0;
  float _fillAmount = 0;
  Ref<Tween> _fillTweener;
};

}  // namespace minigames::merge
