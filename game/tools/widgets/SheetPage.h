#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
class UiPopupView;
}  // namespace ui::quor

namespace tools::widgets {

// Opens a sheet, at once and whenever its button is pressed, and shows what the sheet tells.
class SheetPage final : public UiComponent {
 public:
  Ref<ui::quor::UiPopupView> Sheet;
  Ref<ui::quor::UiButton> Open;
  // On the sheet.
  Ref<ui::quor::UiButton> Close;
  Ref<Text> Told;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace tools::widgets
