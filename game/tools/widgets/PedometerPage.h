#pragma once

#include "game/core/view/UiComponent.h"

namespace legacy {
class PedometerCanvasView;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// The older town's pedometer, with somebody who walks at an even pace in the place of the host.
class PedometerPage final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  Ref<legacy::PedometerCanvasView> Pedometer;
  Ref<ui::quor::UiButton> Open;
};

}  // namespace tools::widgets
