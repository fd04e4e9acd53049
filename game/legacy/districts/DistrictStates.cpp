/*
 * Moves the player between the town, the region cards and the screens laid over them. Entering the
 * cards pauses the TimeScaler and DistrictHideState sets it going again, so whoever leaves the
 * cards for the town has to pass through that state.
 */
#include "game/legacy/districts/DistrictStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/districts/DistrictHintUi.h"
#include "game/legacy/districts/DistrictScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

COMPONENT(MainToDistrictState)
COMPONENT(DistrictHideState)
COMPONENT(DistrictToHintState)
COMPONENT(MainToDistrictsOnboardNewUsersState)

using core::TimeScaler;
using core::graph::StateMachine;

void MainToDistrictState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto screen = TheScreen<DistrictScreenUI>()->Screen();
  screen->SendToFront();
  // The cards become idle only when their show animation has ended.
  screen->PlayShowAnimation({}, OnBehalfOf(this, [screen] { screen->SettleIn("districts_idle"); }));
}

void DistrictHideState::OnEnter() {
  State::OnEnter();
  // Time runs again once the sheet is gone, while the next state is asked for at once. The
  // callback therefore captures nothing of this state.
  TheScreen<DistrictScreenUI>()->Screen()->PlayHideAnimation({}, [] { The<TimeScaler>().Play(); });
  StateMachine::ChangeState("main_screen_show");
}

Ref<ui::zorvik::ZorvikScreenUI> DistrictToHintState::Prepare(std::function<void()> close) {
  auto hint = TheScreen<DistrictHintUi>();
  hint->SetCloseButtonAction(std::move(close));
  return hint;
}

void MainToDistrictsOnboardNewUsersState::OnEnter() {
  constexpr int AboutTerminals = 1;
  State::OnEnter();
  auto dialogue = TheScreen<ui::zorvik::InfoDialogueScreenUI>();
  dialogue->SendToFront();
  dialogue->LoadContent({AboutTerminals}, "Onboard");
  // Closing comes first, and the town's idle state follows from its callback.
  dialogue->Open(ui::zorvik::ZorvikScreen::SnapshotType::OverScene,
                 [dialogue] { dialogue->Close([] { StateMachine::ChangeState("main_screen_idle"); }); });
}

}  // namespace legacy
