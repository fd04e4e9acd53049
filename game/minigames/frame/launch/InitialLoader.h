#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace minigames::frame {

// The older way into an arcade game: has the level started that `MiniGameInitializer` tells, and opens the scene in
// which it is played. Where no level is started, the player goes back.
class InitialLoader final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { StartFirstLevel(); }
  void OnDestroy() override;

  std::string GameId, GameScene;

 private:
  Task<> StartFirstLevel();
};

}  // namespace minigames::frame
