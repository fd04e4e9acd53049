#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace ui::zorvik {

// A button of the older town's menus with all that may be on it. What it doesn't have is empty.
class CommonButton : public zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void SetInteractable(bool interactable) override;
  // Draws the player's eye to it.
  void SetHighlight(bool isOn);

  const Ref<Image>& Background() const { return _background; }
  const Ref<Image>& Icon() const { return _icon; }
  const Ref<Text>& TextField() const { return _textField; }
  const Ref<zorvik::UIButton>& Button() const { return _button; }

 private:
  Ref<Image> _background, _icon;
  Ref<Text> _textField;
  Ref<zorvik::UIButton> _button;
  bool _glowOnAwake = false;
};

}  // namespace ui::zorvik
