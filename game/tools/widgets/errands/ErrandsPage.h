#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

class ErrandList;
class ErrandsView;

// Opens the sheet with the errands, at once and whenever its button is pressed.
class ErrandsPage final : public UiComponent {
 public:
  Ref<ErrandsView> View;
  Ref<ErrandList> Errands;
  Ref<ui::quor::UiButton> Open;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace tools::widgets
