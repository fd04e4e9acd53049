#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/minigames/Match3Items.h"
#include "game/data/minigames/MiniGameAnswers.h"
#include "game/network/json/INetworkClient.h"

namespace match3 {

// All that match-three has to do with the backend: which level is played, its start and its end, and what the player
// owns. Answers that come after its disposal change nothing.
class Match3BackendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    int LevelsCount = 0;
    data::MiniGameStatus LevelStatus;
  };

  explicit Match3BackendLogic(Ctx ctx);

  // Of the level that is being played, and after a win of the next one.
  const data::MiniGameStatus& LevelStatus() const { return _levelStatus; }
  int GetCoinsReward() const;
  bool IsHardLevel() const { return _levelStatus.Config.Difficulty == data::DifficultyType::HARD; }
  // From when the last level is passed.
  bool IsRandomLevel() const { return _ctx.LevelsCount < _lastMaxLevel; }

  // Answers with the boosters that the player has, or with nothing if the backend hasn't agreed.
  Task<std::optional<data::Match3ItemCounts>> StartNewLevel();
  // Answers whether the backend has agreed. A win that it hasn't heard of yet is reported until it arrives.
  Task<bool> HandleLevelSuccess(int level);
  Task<> HandleLevelFailed();
  void SpendBooster(data::Match3ItemType type) const;

  // What the backend fails to tell is what it has told last.
  Task<int> GetCurrentCoins();
  Task<int> GetCurrentActionPoints();

 private:
  Task<bool> PayForLevel();
  Task<> RefreshLevelStatus();
  void UpdateLevelStatus(const data::MiniGameStatus& status);

  Ctx _ctx;
  // For what a running level asks by itself, as an error screen would end it.
  const Ref<network::INetworkClient> _quietClient = Quietly(_ctx.NetworkClient);
  data::MiniGameStatus _levelStatus = _ctx.LevelStatus;
  int _lastMaxLevel = _levelStatus.CurrentLevel;
  int _coins = 0, _actionPoints = 0;
  // A win has had no answer yet, so the backend may or may not have gone on to the next level.
  bool _isStatusInDoubt;
};

}  // namespace match3
