#pragma once

#include "game/legacy/rewards/claim/ClaimState.h"
#include "game/legacy/rewards/hints/HintStates.h"
#include "game/legacy/seasons/screens/SeasonalStateBase.h"

// What happens on the popup of a season. All of it leads back there.
namespace legacy {

// Explains a reward on the way.
class SeasonalToRewardHintState final : public SeasonalStateBase<SeasonalToRewardHintState, RewardHintState> {
 private:
  std::vector<Ref<ui::zorvik::ZorvikScreenUI>> Menus() const override;
};

// Shows what `ChestRewardHintDialogueUI` was told.
class SeasonalToChestState final : public SeasonalStateBase<SeasonalToChestState, HintState> {
 private:
  Ref<ui::zorvik::ZorvikScreenUI> Prepare(std::function<void()> close) override;
  std::vector<Ref<ui::zorvik::ZorvikScreenUI>> Menus() const override;
};

// Shows the rewards of targets that the player has reached.
class SeasonalToClaimRewardState final : public SeasonalStateBase<SeasonalToClaimRewardState, ClaimState> {
 private:
  Ref<ui::zorvik::MovingScreen> Sheet() const override;
};

}  // namespace legacy
