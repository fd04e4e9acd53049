#pragma once

#include "game/api/rewards/RewardData.h"
#include "game/data/minigames/MiniGameStatus.h"

namespace api {

// How many boosters of each kind the player has.
struct BoostCounterData {
  int EraserCounter = 0;
  int BrushCounter = 0;
  int HookCounter = 0;
};

// Where the player stands in one minigame, and what the next level costs and pays.
struct GameCardData {
  void Fields(engine::Fields& f);

  // Subscribers get more for the level.
  bool HasBonus() const { return BonusMultiplier > 1; }

  std::string BusinessId;  // the game's id, in small letters
  data::MiniGameLockStatus Status = data::MiniGameLockStatus::LOCKED;
  int StartActionPoints = 1;

  // A locked game has none of these.
  int CurrentLevel = 0;
  int BonusMultiplier = 0;
  int MovesCount = 0;
  bool V2 = false;  // the newer of the two match-three games
  RewardData CommonReward;
  RewardData BonusGlintraReward;

  // Set by the list of games.
  bool Highlight = false;
  std::optional<BoostCounterData> Boosts;
};

struct AllGameCardsData {
  std::vector<GameCardData> CardsList;
};

}  // namespace api
