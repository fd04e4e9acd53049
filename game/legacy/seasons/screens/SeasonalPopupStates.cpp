/*
 * Connects hints, chests and claimed rewards to the popup of the current season. Each state only
 * supplies the screens that its base works with, found through `ScreenOfSeason`, so the season has
 * to be given when the state is set up or entered.
 */
#include "game/legacy/seasons/screens/SeasonalPopupStates.h"

#include "engine/scene/Register.h"
#include "game/legacy/seasons/screens/ChestRewardHintDialogueUI.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/ui/zorvik/screens/base/MovingScreen.h"

namespace legacy {

COMPONENT(SeasonalToRewardHintState)
COMPONENT(SeasonalToChestState)
COMPONENT(SeasonalToClaimRewardState)

using ui::zorvik::ZorvikScreenUI;

std::vector<Ref<ZorvikScreenUI>> SeasonalToRewardHintState::Menus() const {
  return {ScreenOfSeason<BaseSeasonalPopupUI>()};
}

Ref<ZorvikScreenUI> SeasonalToChestState::Prepare(std::function<void()> close) {
  // The reward isn't set here: `ExplainChest` has filled the screen before it enters this state.
  auto chest = TheScreen<ChestRewardHintDialogueUI>();
  chest->SetCloseButtonAction(std::move(close));
  return chest;
}

std::vector<Ref<ZorvikScreenUI>> SeasonalToChestState::Menus() const { return {ScreenOfSeason<BaseSeasonalPopupUI>()}; }

Ref<ui::zorvik::MovingScreen> SeasonalToClaimRewardState::Sheet() const {
  return ScreenOfSeason<BaseSeasonalPopupUI>()->GetScreen<ui::zorvik::MovingScreen>();
}

}  // namespace legacy
