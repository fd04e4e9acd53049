#pragma once

#include "game/minigames/match3earlier/root/EntryPoint.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::match3earlier {

// Lets the board play the level that is open in the editor. The cross leads out of the game, as its own does.
class LevelTrial final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<EntryPoint> Board;
  Ref<ui::quor::UiButton> Close;
};

}  // namespace minigames::match3earlier
