#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class LayoutElement;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// An explanation that unfolds below its button, and makes what follows it move down.
class FoldingText final : public core::UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // At once.
  void Collapse();

 private:
  void Toggle();
  // From 0, folded, to 1.
  void SetOpenness(float openness);

  Ref<ui::zorvik::UIButton> _button;
  Ref<RectTransform> _arrow;
  // The window on the text.
  Ref<LayoutElement> _fold;
  Ref<RectTransform> _text;
  float _time = 0.35f;

  bool _isExpanded = false;
  float _openness = 0;
};

}  // namespace legacy
