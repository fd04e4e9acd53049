#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace core {

// Takes the size of a text when it is told to, for those who need it at once and can't wait for the layout.
class TextSizeFitter final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetText(std::string_view text, bool refresh);
  // Without a text it also collapses along an axis that isn't fitted.
  void Refresh();

 private:
  Ref<Text> _textField;
  bool _fitWidth = false, _fitHeight = false;
  // Of both sides together.
  Vec2 _padding{0, 0};
  bool _refreshOnStart = false;
};

}  // namespace core
