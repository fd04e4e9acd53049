/*
 * Fills the win screen with the reward, the state of the quest and whether the win was saved, and
 * lets the base screen do the energy and the coins. Show sets the states, calls Open and then
 * fills in the reward, if there is one.
 */
#include "game/minigames/frame/ending/WinScreen.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

COMPONENT(WinScreen)

void WinScreen::Fields(engine::Fields& f) {
  EndScreen::Fields(f);
  f("Animator", Animator);
  f("Reward", Reward);
  f("NotSaved", NotSaved);
  f("RewardIcon", RewardIcon);
  f("RewardAmount", RewardAmount);
  f("CoinsToo", CoinsToo);
  f("CoinsWon", CoinsWon);
  f("QuestCompletedState", QuestCompletedState);
  f("QuestNonCompleteState", QuestNonCompleteState);
}

void WinScreen::Show(const std::optional<EndGameReward>& reward, bool isQuestCompleted, bool isSaved) {
  // Has to be set before Open, which reaches ShowContinue through UpdateUI, where it is read.
  _isQuestCompleted = isQuestCompleted;
  QuestCompletedState->SetActive(isQuestCompleted);
  QuestNonCompleteState->SetActive(!isQuestCompleted);
  Reward->SetActive(reward.has_value());
  NotSaved->SetActive(!isSaved);
  Open(true);
  // The icon and the amount keep their old values, but Reward, set inactive above, hides them.
  if (!reward) return;
  RewardIcon->SetSprite(reward->Icon);
  RewardAmount->SetText(std::to_string(reward->Amount));
  bool isBooster = reward->RewardType == EndGameReward::Kind::Booster;
  // A booster takes the place of the coins in the main reward, so they are named beside it: 1
  // booster and 12 coins show "1" and "12". For other rewards this is 0, and the extra place stays
  // hidden.
  int coins = isBooster ? The<MiniGameTovnikMediator>().CommonResForLvl->Value() : 0;
  CoinsToo->SetActive(coins > 0);
  CoinsWon->SetText(std::to_string(coins));
  Animator->SetBool(isBooster ? "HasBooster" : "HasReward", true);
}

void WinScreen::ShowContinue(bool canPay, int startActionPoints) {
  // Comes before the question of payment: a completed quest leaves the button awake even at 0
  // energy.
  if (_isQuestCompleted) return Continue->MakeQuestCompleted();
  canPay ? Continue->MakeActive(true, startActionPoints) : Continue->MakeNonActive(startActionPoints);
}

}  // namespace minigames::frame
