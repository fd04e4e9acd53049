#pragma once

#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace minigames::match3earlier {

// Lets the board play the level that is open in the editor.
class LevelTrial final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<EntryPoint> Board;
};

}  // namespace minigames::match3earlier
