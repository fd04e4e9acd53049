#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Command.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/match3/board/HapticType.h"

namespace match3 {

// What whoever starts a level tells the board before its scene is loaded. All of it may be missing.
class BoardHost final : public Module {
 public:
  std::optional<int> LevelNumber;
  std::optional<bool> TestLevels;
  // In place of the level's own number of moves.
  std::optional<int> AvailableSteps;
  bool IsAutoPlay = false;

  Ref<content::KeyedAssetLoader> AssetLoader;
  std::function<void(HapticType)> PlayHaptic;

  Ref<Command<>> GameLoaded;
  // With whether the level was won.
  Ref<Command<bool>> ShowEndScreen;
};

}  // namespace match3
