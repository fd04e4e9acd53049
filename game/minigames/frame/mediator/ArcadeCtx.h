#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/minigames/frame/mediator/EndGameReward.h"
#include "game/minigames/frame/mediator/LevelStart.h"

namespace minigames::frame {

// A way from an arcade game to the town that has started it, past the game's `Visit`. Each game has one of its own,
// which `MiniGameTovnikMediator` fills. In a game that runs by itself all of it is missing, so call the functions
// through `TryInvoke`.
struct ArcadeCtx : Module {
  // Asks for a level and calls back once it may be played, which costs energy. The task tells why it may not.
  std::function<Task<LevelStart>(std::function<void()> startGame)> StartNewLvl;
  // To be called when the game's first scene can be seen.
  std::function<void()> GameLoaded;
  // Report a level by the number that was passed, counted from 1, or the one that was started last as failed. The tasks
  // answer whether the backend has taken it.
  std::function<Task<bool>(int level)> SavePassedLvl;
  std::function<Task<bool>()> LvlFailed;
  // Back to the town.
  std::function<void()> Exit;

  // Calls back when `ActionPoints` and the reward are up to date. Do this before you show them.
  std::function<void(std::function<void()> callback)> UpdateActionPoints;
  Ref<ReadOnlyProperty<int>> ActionPoints;
  // The id of the game whose level was started last; empty while there is none.
  Ref<ReadOnlyProperty<std::string>> GameName;
  std::function<bool()> HasReward;
  std::function<std::optional<EndGameReward>(const BoosterSprites& sprites)> GetEndGameReward;
};

}  // namespace minigames::frame
