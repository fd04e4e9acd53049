#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace tools {

class Dropdown;

// Asks the prepared backend for a request by its name, and shows what it answers.
class CannedAnswersPage final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  Ref<Dropdown> Request;
  Ref<ui::quor::UiButton> Ask;
  Ref<Text> Answer;
};

}  // namespace tools
