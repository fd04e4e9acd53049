#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace api {
struct ActionPointsData;
}
namespace ui::quor {
class DynamicTextView;
}
namespace ui::zorvik {
class TimerPlate;
}

namespace legacy {

// How much energy the player has, or that it is endless for a while. Below it a clock counts down to the next point, or
// to the end of the endless energy.
class EnergyCounterField final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  void SetCount(std::string_view count, bool immediate);
  void SetEnergyData(const api::ActionPointsData& data);

 private:
  void OnTimerElapsed();

  Ref<ui::quor::DynamicTextView> _text;
  // In place of the number.
  Ref<SceneObject> _infiniteSign;
  // What is there while the clock runs.
  Ref<SceneObject> _plate;
  Ref<ui::zorvik::TimerPlate> _timer;
  // Turns now and then.
  Ref<RectTransform> _hourglass;
  Ref<Tween> _turning;
};

}  // namespace legacy
