#pragma once

#include "game/minigames/match3/ending/ResultScreen.h"

namespace match3 {

// Celebrates a level that was won: the reward appears, flies to the player's coins, and those count up.
class WinScreen final : public ResultScreen {
 public:
  static constexpr auto Type = ScreenType::WinScreen;

  WinScreen() : ResultScreen(Type) {}

  void Fields(engine::Fields& f) override;

  void Init(EndScreenCtx ctx, std::function<bool()> isRandom);
  // Nothing for a win that the backend hasn't heard of. Subscribers of Glintra may get some on top.
  void SetCoinsReward(std::optional<int> coins, int glintraCoins = 0) {
    _coinsReward = coins;
    _glintraCoins = glintraCoins;
  }

  Task<> Show() override;
  // The two halves of that, which can also show what a subscriber of Glintra gets on top.
  void SetupScreen(bool isGlintra, int rewardCoins, int glintraRewardCoins);
  Task<> Move(bool isGlintra);

  std::vector<Movers> MoversStart, MoversX2, MoversFinish, MoversFinishForRandomLevel;
  Ref<SceneObject> GlintraTipsRoot;
  std::vector<Ref<SceneObject>> X2Roots;
  Ref<Text> CurrentRewardText, ExtraRewardText;
  std::vector<Ref<SceneObject>> RandomLevelRootsToEnable, RandomLevelRootsToDisable;
  Ref<SceneObject> NoEnergyWarningRoot;
  // The coins that fly.
  Ref<SceneObject> CoinsRewardRoot;
  // Of these two, one is shown: the reward, or why there is none.
  Ref<SceneObject> SavedRoot, NotSavedRoot;

 private:
  std::function<bool()> _isRandom;
  std::optional<int> _coinsReward;
  int _glintraCoins = 0;
};

}  // namespace match3
