#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace core {
class UiButtonObsolete;
}

namespace legacy {

// The first thing that somebody sees who isn't signed in. Its one button leads to the host's login.
class WelcomeScreen final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override { f("EnterButton", _enterButton); }
  void OnAwake() override;

  void SetEnterAction(std::function<void()> action) { _onEnter = std::move(action); }

  // Meanwhile the town behind it isn't drawn.
  void Enable() override;
  void Disable() override;

 private:
  void OnEnterClicked();

  Ref<core::UiButtonObsolete> _enterButton;
  std::function<void()> _onEnter;
};

}  // namespace legacy
