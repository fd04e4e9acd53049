#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::zorvik {
class UIButton;
}

namespace tools::widgets {

// Lets the older town's rewards be claimed again and again, from capsules or without, and explains one.
class RewardsPage final : public UiComponent {
 public:
  Ref<ui::zorvik::UIButton> Capsules, Plain, Hint;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Explain();
};

}  // namespace tools::widgets
