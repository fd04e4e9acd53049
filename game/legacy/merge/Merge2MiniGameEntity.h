#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {
class ITallyxAnalytics;
}
namespace host {
class INativeErrorScreen;
}
namespace town::minigames {
class Merge2SceneLogic;
}

namespace legacy {

// A visit to the merge-two game from the older town, which ends when the player leaves.
class Merge2MiniGameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    std::function<Ref<ReadOnlyProperty<bool>>(const std::string&)> GetFeatureToggle;
    Ref<host::INativeErrorScreen> NativeErrorScreen;
    // Whether the host draws the error screens.
    Ref<ReadOnlyProperty<bool>> UseNativeErrorScreen;
    // Leads back to the town, behind clouds that are there already.
    std::function<void()> QuitGame;
  };

  explicit Merge2MiniGameEntity(Ctx ctx);

 private:
  ~Merge2MiniGameEntity() override;

  // Until the game can be played, or has failed to open twice.
  Task<> RunGame();
  void EndGame();
  Ref<town::minigames::Merge2SceneLogic> MakeGame();
  Task<> ShowErrorScreen();
  void Quit();
  void OnDispose() override;

  Ctx _ctx;
  Ref<town::minigames::Merge2SceneLogic> _game;
  // What it stands on, and what ends with it.
  std::optional<Lifetime> _services;
  Task<> _errorScreen = Task<>::Done();
};

}  // namespace legacy
