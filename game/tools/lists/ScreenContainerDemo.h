#pragma once

#include "engine/scene/Component.h"

namespace ui::quor {
class UiPopupView;
}
namespace ui::zorvik {
class ContainerControls;
}

namespace tools {

// Shows and hides a container of screens. Its two switches turn off again when they are acted upon; if both are on, it
// is shown first.
class ScreenContainerDemo final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  Ref<ui::quor::UiPopupView> _view;
  bool _show = false, _hide = false;
  Ref<ui::zorvik::ContainerControls> _controls;
};

}  // namespace tools
