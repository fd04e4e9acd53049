#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasParticles;
class Image;
class Tween;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class GroupShowHideAnimation;
class UiBlurLogic;
class UiClickCatcher;
}  // namespace ui::town

namespace tools::widgets {

// A reward before a screen that runs out of focus. A touch anywhere brings back the town.
class TreasurePage final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> Dig;
  Ref<Image> Backdrop;
  float Strength = 0;
  float Duration = 0;
  Ref<ui::town::GroupShowHideAnimation> Reward;
  Ref<CanvasParticles> Sparks;
  Ref<ui::town::UiClickCatcher> Anywhere;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  Task<> ShowReward();
  void HideReward();

  Ref<ui::town::UiBlurLogic> _blur;
  Ref<Tween> _focus;
};

}  // namespace tools::widgets
