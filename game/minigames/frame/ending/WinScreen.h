#pragma once

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "game/minigames/frame/ending/EndScreen.h"
#include "game/minigames/frame/mediator/EndGameReward.h"

namespace minigames::frame {

// Celebrates a level that was won.
class WinScreen final : public EndScreen {
 public:
  void Fields(engine::Fields& f) override;

  // The mediator tells the reward, and whether the backend has taken the win. Once the player has passed as many levels
  // as they were to, their quest is completed.
  void Show(const std::optional<EndGameReward>& reward, bool isQuestCompleted = false, bool isSaved = true);

  Ref<engine::Animator> Animator;
  // Shown when there is one, and when the win was refused.
  Ref<SceneObject> Reward, NotSaved;
  Ref<Image> RewardIcon;
  Ref<Text> RewardAmount;
  // Beside a booster, which is named alone.
  Ref<SceneObject> CoinsToo;
  Ref<Text> CoinsWon;
  // What is said in the two cases.
  Ref<SceneObject> QuestCompletedState, QuestNonCompleteState;

 private:
  void ShowContinue(bool canPay, int startActionPoints) override;

  bool _isQuestCompleted = false;
};

}  // namespace minigames::frame
