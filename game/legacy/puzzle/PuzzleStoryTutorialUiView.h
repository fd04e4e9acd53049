#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Tells how the pieces are found.
class PuzzleStoryTutorialUiView final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/puzzle/Tutorial";

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Where its button leads, once.
  Callback Closed;

 private:
  Ref<ui::zorvik::UIButton> _button;
};

}  // namespace legacy
