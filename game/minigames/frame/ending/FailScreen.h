#pragma once

#include "game/minigames/frame/ending/EndScreen.h"

namespace minigames::frame {

// Offers another try after a level that was lost.
class FailScreen final : public EndScreen {
 public:
  void Show() { Open(false); }

 private:
  void ShowContinue(bool canPay, int startActionPoints) override;
};

}  // namespace minigames::frame
