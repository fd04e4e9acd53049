#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Leads to one page of the gallery.
class PageCardView final : public UiComponent {
 public:
  Ref<Image> Picture;
  Ref<Text> Title;
  Ref<ui::quor::UiButton> Button;

  void Fields(engine::Fields& f) override;
};

// Shows a card for every page that there is. A page chooses its picture with a line `"picture": "gift"` at the top of
// its file.
class PageList final : public UiComponent {
 public:
  Ref<PageCardView> Card;

  void Fields(engine::Fields& f) override { f("Card", Card); }
  void OnAwake() override;

 private:
  void AddCard(const std::string& page);
};

}  // namespace tools::widgets
