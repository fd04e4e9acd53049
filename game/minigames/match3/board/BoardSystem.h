#pragma once

#include "engine/ecs/EcsSystems.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/frame/Clock.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "engine/tasks/Waits.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/Board.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/ChipHitSystem.h"
#include "game/minigames/match3/board/DamageSystem.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/board/HoldSystem.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/board/SwapTrackSystem.h"
#include "game/minigames/match3/config/GameConfig.h"
#include "game/minigames/match3/config/ViewConfig.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// What every system of a level is given.
struct LevelCtx {
  Ref<LevelConfig> Config;
  Ref<GameConfig> Game;
  Ref<ViewConfig> View;
  Ref<match3::Board> Board;
  Ref<LevelChannels> Channels;
  Ref<SwapTrackSystem> SwapTrack;
  Ref<HoldSystem> Holding;
  Ref<ChipHitSystem> Hits;
  Ref<DamageSystem> Damaging;
  Ref<EffectPool> Effects;
  Ref<IAudio> Audio;
  std::function<void(HapticType)> PlayHaptic;
};

// The base of all that works on the board. `Level` tells in which order they run.
class BoardSystem : public BaseDisposable, public IEcsSystem {
 public:
  explicit BoardSystem(const LevelCtx& level)
      : _level(level),
        _board(*level.Board),
        _world(_board.World),
        _grid(_board.Grid),
        _channels(*level.Channels),
        _view(*level.View) {}

 protected:
  static double Now() { return The<Clock>().Time(); }
  // A wait in the game's time. When the level ends meanwhile, so does the coroutine that waits.
  Task<> After(int milliseconds) { return Cancellable(Delay(milliseconds / 1000.0f), _levelEnds); }

  void OnDispose() override { _levelEnds.Cancel(); }

  const LevelCtx _level;
  // Kept alive by `_level`.
  Board& _board;
  EcsWorld& _world;
  const CellGrid& _grid;
  LevelChannels& _channels;
  const ViewConfig& _view;

 private:
  CancellationSource _levelEnds;
};

// Removes all events of a kind that several systems read, once they have had their turns.
template <class T>
class DeletionStep final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override {
    for (auto event : _events) _world.DelComp<T>(event);
  }

 private:
  EcsFilter& _events = _world.Filter<T>();
};

}  // namespace match3
