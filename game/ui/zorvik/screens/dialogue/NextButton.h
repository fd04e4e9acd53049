#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class AnchorPositionTargets;
class UIButton;
}  // namespace ui::zorvik

namespace ui::zorvik {

// Leads through a dialogue. It says something else on each page, and its two labels take turns.
class NextButton final : public zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;
  void SetInteractable(bool interactable) override;

  // One for each page.
  void SetTexts(std::vector<std::string> texts);
  // Between two pages, one label leaves as the other comes.
  void SetPage(float page);

  const Ref<zorvik::UIButton>& Button() const { return _button; }

 private:
  void Show(int field, size_t text, float hidden);

  Ref<zorvik::UIButton> _button;
  std::vector<Ref<Text>> _textFields;
  // Where a label is to be read, and where it waits.
  Ref<zorvik::AnchorPositionTargets> _animationTargets;
  std::vector<std::string> _texts;
};

}  // namespace ui::zorvik
