/*
 * Brings up the claim stage, starts the claim once the stage is shown, and leads back when it is
 * done. The way in and the way out both depend on whether there is a sheet, and have to match.
 * Without one, the main menu is hidden and time paused, and time runs again at the end; with one,
 * the sheet makes room and is shown again.
 */
#include "game/legacy/rewards/claim/ClaimState.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/rewards/claim/CapsulesRewardScreenUI.h"
#include "game/ui/zorvik/screens/base/MovingScreen.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"

namespace legacy {

COMPONENT(ClaimState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::MovingScreen;
using ui::zorvik::ZorvikFullscreen;
using ui::zorvik::ZorvikScreen;
using ui::zorvik::ZorvikScreenUI;

void ClaimState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("StageTemplate", _stageTemplate);
  f("SheetTemplate", _sheetTemplate);
  f("ReturnState", _returnState);
  f("IsBare", _isBare);
}

Ref<CapsulesRewardScreenUI> ClaimState::Stage() const {
  return _stageTemplate.empty() ? TheScreen<CapsulesRewardScreenUI>()
                                : TheScreen<CapsulesRewardScreenUI>(_stageTemplate);
}

Ref<MovingScreen> ClaimState::Sheet() const {
  if (_sheetTemplate.empty()) return nullptr;
  return TheScreen<ZorvikScreenUI>(_sheetTemplate)->GetScreen<MovingScreen>();
}

void ClaimState::OnEnter() {
  State::OnEnter();
  auto claim = Stage();
  auto stage = claim->GetScreen<ZorvikFullscreen>();
  auto sheet = Sheet();
  if (sheet) {
    sheet->MakeRoom();
  } else {
    TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);
    The<TimeScaler>().Pause();
  }
  stage->SendToFront();
  bool takesPicture = !sheet && !_isBare;
  stage->PlayShowAnimation({.FadeInBackplate = takesPicture, .TakeSnapshot = takesPicture},
                           OnBehalfOf(this, [this, claim] {
                             // Unlocked before the claim starts, so that a tap can hurry it.
                             ZorvikScreen::UnlockInput();
                             claim->PlayClaimAnimation(OnBehalfOf(this, [this] { Return(); }));
                           }));
  // Of an earlier menu.
  if (_isBare) ZorvikScreen::Snapshot()->Disable();
}

void ClaimState::Return() {
  auto stage = Stage()->GetScreen<ZorvikFullscreen>();
  if (auto sheet = Sheet()) {
    // With a sheet, neither the way in nor the way back touches the backplate or the snapshot: the
    // two screens change places in front of them.
    stage->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
    // The sheet is given the state to return to and settles into it once it is shown, so the
    // change of state further down must be skipped.
    sheet->PlayShowAnimation({.FadeInBackplate = false, .TakeSnapshot = false},
                             OnBehalfOf(this, [this, sheet] { sheet->SettleIn(_returnState); }));
    return;
  }
  // Time and input come back only when the stage is hidden, while the state changes at once. The
  // callback captures nothing of this state, which may have been left by then.
  stage->PlayHideAnimation({}, [] {
    The<TimeScaler>().Play();
    ZorvikScreen::UnlockInput();
  });
  StateMachine::ChangeState(_returnState);
}

}  // namespace legacy
