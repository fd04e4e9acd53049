#include "game/legacy/menus/MainScreenStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/ui/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(AppExpiredState)
COMPONENT(MainScreenShowState)
COMPONENT(MainScreenIdleState)

using core::graph::StateMachine;

void AppExpiredState::OnEnter() {
  State::OnEnter();
  StateMachine::ChangeState("main_screen_show");
}

void MainScreenShowState::Init() { _mainUI = TheScreen<MainMenuUI>(); }

void MainScreenShowState::OnEnter() {
  State::OnEnter();
  using enum MSElementType;
  _mainUI->ElementsToHide = All;
  _mainUI->Screen()->Enable();
  _mainUI->LoadElements(Glintra | Resources | User);
  _mainUI->UpdateNotificationBadges();
  _mainUI->PlayShowAnimation(All, OnBehalfOf(this, [this] {
                               ui::screens::ZorvikScreen::UnlockInput();
                               bool isStillWanted = StateMachine::GetActiveNode()->ScriptId == ScriptId();
                               if (isStillWanted) StateMachine::ChangeState("main_screen_idle");
                             }));
  bool isBesideUser = _mainUI->GetElement(User)->IsEnabled();
  _mainUI->GetElement<ResourcesField>(Resources)->SetFitMode(isBesideUser ? FitMode::SquareEdge : FitMode::RoundEdge);
}

void MainScreenIdleState::Init() { _mainUI = TheScreen<MainMenuUI>(); }

void MainScreenIdleState::OnExit() {
  State::OnExit();
  The<core::legacy::TimeScaler>().Pause();
  _mainUI->PlayHideAnimation(_mainUI->ElementsToHide);
}

}  // namespace legacy
