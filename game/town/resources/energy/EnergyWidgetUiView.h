#pragma once

#include "game/town/hud/SlidingView.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Text;
class Tween;
}  // namespace engine
namespace ui::quor {
class DynamicTextView;
}

namespace town {

// Counts down to the next point of energy, beside an arrow that keeps turning.
class EnergyRestoreTimerUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnUpdate() override;

  // Without a time it is hidden.
  void CountDownTo(std::optional<DateTime> restoreTimeUtc);

 private:
  Ref<Text> _timerText;
  Ref<RectTransform> _arrowTransform;
  ui::quor::TweenEase _rotateEase;
  float _rotateLoopDelay = 1;

  DateTime _restoreTimeUtc;
  std::optional<std::chrono::seconds> _shown;
  Ref<Tween> _sequence;
};

// The player's energy. It is as wide as what it shows.
class EnergyWidgetUiView final : public SlidingView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::DynamicTextView> EnergyDynamicText;
  Ref<EnergyRestoreTimerUiView> TimerView;
};

}  // namespace town
