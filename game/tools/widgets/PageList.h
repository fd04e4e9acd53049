#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class ScrollRect;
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

// Shows a card for every page that there is, below the name of its group. A page says both its group and its picture at
// the top of its file: `"group": "Lists", "picture": "gift"`.
class PageList final : public UiComponent {
 public:
  Ref<Text> Heading;
  Ref<RectTransform> Grid;
  Ref<PageCardView> Card;
  Ref<ScrollRect> Scroll;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;

 private:
  void AddCard(const std::string& page, const std::string& picture, RectTransform& grid);
};

}  // namespace tools::widgets
