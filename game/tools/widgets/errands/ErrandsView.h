#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
class UiPopupView;
}  // namespace ui::quor

namespace tools::widgets {

struct Errand;

// A row of the list.
class ErrandCellView final : public ListCellView {
 public:
  Ref<Image> Picture;
  Ref<Text> Title;
  Ref<Text> Coins;
  Ref<ui::quor::UiButton> Button;
  // There once the errand is done.
  Ref<SceneObject> Check;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void Show(const Errand& errand, bool isDone, std::function<void()> tapped);

 private:
  std::function<void()> _tapped;
};

// A sheet with the errands of the day.
class ErrandsView final : public UiComponent {
 public:
  Ref<ui::quor::UiPopupView> Popup;
  Ref<ListScroller> List;
  Ref<ErrandCellView> Cell;

  void Fields(engine::Fields& f) override;
};

}  // namespace tools::widgets
