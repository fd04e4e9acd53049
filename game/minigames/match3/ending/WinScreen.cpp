/*
 * Plays the celebration in two steps: SetupScreen writes the texts and opens with the balance from
 * before the reward, then Move plays the groups of movers in turn and lets the coins count up to
 * the real balance. Init and SetCoinsReward have to come before Show.
 */
#include "game/minigames/match3/ending/WinScreen.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"

namespace match3 {

COMPONENT(WinScreen)

void WinScreen::Fields(engine::Fields& f) {
  ResultScreen::Fields(f);
  f("MoversStart", MoversStart);
  f("MoversX2", MoversX2);
  f("MoversFinish", MoversFinish);
  f("MoversFinishForRandomLevel", MoversFinishForRandomLevel);
  f("GlintraTipsRoot", GlintraTipsRoot);
  f("X2Roots", X2Roots);
  f("CurrentRewardText", CurrentRewardText);
  f("ExtraRewardText", ExtraRewardText);
  f("RandomLevelRootsToEnable", RandomLevelRootsToEnable);
  f("RandomLevelRootsToDisable", RandomLevelRootsToDisable);
  f("NoEnergyWarningRoot", NoEnergyWarningRoot);
  f("CoinsRewardRoot", CoinsRewardRoot);
  f("SavedRoot", SavedRoot);
  f("NotSavedRoot", NotSavedRoot);
}

void WinScreen::Init(EndScreenCtx ctx, std::function<bool()> isRandom) {
  _ctx = std::move(ctx);
  _isRandom = std::move(isRandom);
}

Task<> WinScreen::Show() {
  SavedRoot->SetActive(_coinsReward.has_value());
  NotSavedRoot->SetActive(!_coinsReward);
  // An empty optional compares as less than any number, so an unsaved win hides the flying coins
  // just as a reward of 0 does.
  CoinsRewardRoot->SetActive(_coinsReward > 0);
  // Nobody is offered the subscription here.
  SetupScreen(true, _coinsReward.value_or(0), _glintraCoins);
  co_await Move(_glintraCoins > 0);
  CoinsRewardRoot->SetActive(false);
}

void WinScreen::SetupScreen(bool isGlintra, int rewardCoins, int glintraRewardCoins) {
  int total = rewardCoins + glintraRewardCoins;
  // The user's coins already include the reward, so it is taken off for the start: with 120 coins
  // and a reward of 15 + 5 the screen opens at 100, and Move later counts up to 120.
  Open(std::max(0, _ctx.UserCoins->Value() - total));
  GlintraTipsRoot->SetActive(!isGlintra);
  NoEnergyWarningRoot->SetActive(_ctx.UserActionPoints->Value() < _ctx.StartActionPoints && !TryInvoke(_isRandom));
  CurrentRewardText->SetText(std::to_string(rewardCoins));
  ExtraRewardText->SetText(std::to_string(total));
}

Task<> WinScreen::Move(bool isGlintra) {
  bool isRandom = TryInvoke(_isRandom);
  for (auto& root : X2Roots) root->SetActive(isGlintra);
  // After a win that wasn't saved, no next level can be promised either.
  bool hasNextLevel = !isRandom && _coinsReward;
  for (auto& root : RandomLevelRootsToEnable) root->SetActive(!hasNextLevel);
  for (auto& root : RandomLevelRootsToDisable) root->SetActive(hasNextLevel);
  // The choice depends on the random level alone. An unsaved win switches the roots above but
  // still ends with MoversFinish.
  auto* finish = isRandom ? &MoversFinishForRandomLevel : &MoversFinish;
  // All groups are prepared before the first one plays, so that the later ones don't stand in
  // their final state while they wait.
  for (auto* groups : {&MoversStart, &MoversX2, finish}) Prepare(*groups);

  co_await Play(&MoversStart);
  if (isGlintra) co_await Play(&MoversX2);
  co_await Play(finish);
  // This isn't awaited, so Show hides the flying coins as soon as the count has been started.
  Resources->AnimateCurrencyValue(data::GameCurrencyType::COINS, _ctx.UserCoins->Value());
}

}  // namespace match3
