#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace minigames::match3earlier {

// The way in: has the town start the player's level, and opens the board. A town that starts none gets its player back.
class InitScene final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { StartLevel(); }
  // The board has taken its place, or else the town is being loaded, which needs its loading screen.
  void OnDestroy() override;

  std::string GameScene;

 private:
  Task<> StartLevel();
  void Open(int number);

  bool _isOpened = false;
};

}  // namespace minigames::match3earlier
