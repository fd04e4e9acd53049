#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikPopupScreen;
}

namespace legacy {

// Lets the player choose a language. The sheet from which they come steps back meanwhile.
class UserToLocaleState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;
  void OnExit() override;

 private:
  Ref<ui::zorvik::ZorvikPopupScreen> Sheet() const;

  std::string _sheetTemplate;
  std::string _returnState = "user_screen_idle";
};

}  // namespace legacy
