/*
 * Holds the context, the shared parts and the systems of a level, and drives them from a single
 * `Run`. Systems come to life through `Make`, which passes `_parts` first and ties the system to
 * the level's own life, or through `Then`, which also gives it a turn in `_systems`. Disposing
 * empties that list of turns.
 */
#pragma once

#include "engine/ecs/EcsSystems.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/boosters/BoostersFeature.h"
#include "game/minigames/match3/config/GameConfig.h"
#include "game/minigames/match3/config/ViewConfig.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

class BoardCameraSystem;
class InputRecordLogic;
class SceneConfig;

// One level being played: makes its board and all that works on it, and runs that once in a frame.
class Level final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelConfig> Config;
    Ref<GameConfig> Game;
    Ref<ViewConfig> View;
    Ref<SceneConfig> Scene;
    Ref<LevelChannels> Channels;
    Ref<IAudio> Audio;
    std::function<void(HapticType)> PlayHaptic;
    std::function<void(bool isWin)> End;
    BoostersFeature::Host Boosters;
    int Number = 0;
    int Seed = 0;
  };

  explicit Level(Ctx ctx);

  void Run() { _systems.Run(); }

  const LevelCtx& Parts() const { return _parts; }
  // Both getters hand out the level's own references, so whoever copies one can keep the object
  // beyond the level.
  const Ref<BoardCameraSystem>& OnScreen() const { return _onScreen; }
  const Ref<InputRecordLogic>& Recorder() const { return _recorder; }

 private:
  void OnDispose() override { _systems.Clear(); }
  void MakeParts();
  void AddSystems();

  // A system whose turn comes later, and one whose turn is next.
  template <class System, class... Args>
  Ref<System> Make(Args&&... args) {
    return AddTo(this, New<System>(_parts, std::forward<Args>(args)...));
  }
  template <class System, class... Args>
  Ref<System> Then(Args&&... args) {
    auto system = Make<System>(std::forward<Args>(args)...);
    // The order of the `Then` calls sets the order of the turns. A system from `Make` alone is
    // owned but gets no turn until it is added to the list.
    _systems.Add(system);
    return system;
  }

  Ctx _ctx;
  LevelCtx _parts;
  EcsSystems _systems;
  Ref<BoardCameraSystem> _onScreen;
  Ref<InputRecordLogic> _recorder;
};

}  // namespace match3
