#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class BlurSource;
class Canvas;
}  // namespace engine
namespace ui::zorvik {
class ZorvikSnapshot;
class ZorvikUnderlayImage;
}  // namespace ui::zorvik
namespace ui::zorvik {
class UIButton;
}

namespace tools::widgets {

// The ground for a page with menus of the older town: their canvas, the still picture and the tint behind them, and
// their sounds.
class MenusPage final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  Ref<Canvas> _canvas;
  Ref<ui::zorvik::ZorvikSnapshot> _snapshot;
  Ref<ui::zorvik::ZorvikUnderlayImage> _underlay;
  Ref<BlurSource> _blur;
};

// Leads from one menu to another when its button is clicked.
class MenuDoor final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  Ref<ui::zorvik::UIButton> _button;
  std::string _stateId;
};

}  // namespace tools::widgets
