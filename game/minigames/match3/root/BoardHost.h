#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Command.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/match3/analytics/IMatch3Analytics.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/boosters/Match3BoosterType.h"

namespace match3 {

using BoosterCounts = std::map<Match3BoosterType, int>;

// What whoever starts a level tells the board before its scene is loaded. All of it may be missing.
struct BoardContract {
  std::optional<int> LevelNumber;
  std::optional<bool> TestLevels;
  // In place of the level's own number of moves.
  std::optional<int> AvailableSteps;
  bool IsAutoPlay = false;
  // By the developers' starter, to which the player then goes back.
  bool RunFromEmulator = false;
  std::function<bool()> IsHardLevel = [] { return false; }, IsRandomLevel = [] { return false; };

  // Absent when nobody keeps count. There are plenty of a kind that isn't listed.
  std::optional<BoosterCounts> Boosters;
  std::function<void(Match3BoosterType)> SpendBooster;

  // The text of the tutorial's steps, for a host without a content server.
  std::optional<std::string> TutorialConfig;
  Ref<content::KeyedAssetLoader> AssetLoader;
  Ref<IMatch3Analytics> Analytics;
  std::function<void(HapticType)> PlayHaptic;

  // One of the two is told, once.
  Ref<Command<>> GameLoaded, GameFailed;
  // With whether the level was won.
  Ref<Command<bool>> ShowEndScreen;
  // What the close button does.
  std::function<void()> Exit;

  int BoosterCount(Match3BoosterType type) const {
    return Boosters && Boosters->contains(type) ? Boosters->at(type) : 0;
  }
};

// The contract that is in force. It outlasts scenes, as the host fills it in one and the board reads it in the next.
class BoardHost final : public Module, public BoardContract {
 public:
  void Set(BoardContract contract) { static_cast<BoardContract&>(*this) = std::move(contract); }
};

}  // namespace match3
