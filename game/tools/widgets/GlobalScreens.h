#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Shows what the older town has above all its scenes. The clouds leave by themselves after a while.
class GlobalScreens final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> Clouds, Welcome;
  // In the order of `legacy::ErrorScreenType`.
  std::vector<Ref<ui::quor::UiButton>> Errors;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  Task<> ShowClouds();
};

}  // namespace tools::widgets
