/*
 * Declares a screen with a single close button, and leaves to its owner what closing does.
 */
#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Explains how regions come to give rewards.
class DistrictHintUi final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/districts/Hint";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Replaces the former action. Taps read the field, so this also works after enabling.
  void SetCloseButtonAction(Callback action) { _closeButtonAction = std::move(action); }

 private:
  Ref<ui::zorvik::UIButton> _closeButton;
  Callback _closeButtonAction;
};

}  // namespace legacy
