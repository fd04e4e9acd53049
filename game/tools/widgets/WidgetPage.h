#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

// The gallery of widgets: designers pick them here, and everybody sees whether they work. Each page is a scene of its
// own below `assets/scenes/widgets`.
namespace tools::widgets {

// The frame around a page: its name, the way back to the list, and the language in which it is shown.
class WidgetPage final : public UiComponent {
 public:
  Ref<Text> Title;
  Ref<ui::quor::UiButton> Back;
  Ref<ui::quor::UiButton> Language;
  Ref<Text> LanguageName;
  // That of the page; the scene's when it is empty.
  std::string Name;
  // The one in which the page opens, such as "kk-KZ"; the one that was chosen last when it is empty.
  std::string Locale;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  void SwitchLanguage();
  void ShowLanguage();
};

// For a page without this frame.
void InitGalleryTexts();

// The name of a page as people read it: "SheetPopups" is "Sheet popups".
std::string TitleOf(std::string_view page);

}  // namespace tools::widgets
