/*
 * Brings up the shuffle screen and a close button when the state is entered, and takes both away
 * when it is left. The cross hides nothing by itself: it asks for another state, and OnExit then
 * does the hiding. The region is shown after the screen's show animation and removed before its
 * hide animation starts.
 */
#include "game/legacy/shuffle/MainToShuffleState.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/shuffle/ShuffleScreenUI.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(MainToShuffleState)

using ui::zorvik::CloseButtonUI;
using ui::zorvik::ZorvikScreen;

void MainToShuffleState::OnEnter() {
  State::OnEnter();
  auto shuffle = TheScreen<ShuffleScreenUI>();
  auto screen = shuffle->Screen();
  screen->SendToBack(&TheScreen<MainMenuUI>()->GetTransform());
  // The map behind it is to be seen and touched.
  screen->PlayShowAnimation({.FadeInBackplate = false, .TakeSnapshot = false, .LoadContent = false},
                            OnBehalfOf(this, [shuffle] {
                              // Input is unlocked only when the show animation has ended, so the
                              // screen can't be used half shown.
                              ZorvikScreen::UnlockInput();
                              shuffle->InvokeShowActions();
                            }));
  auto close = TheScreen<CloseButtonUI>();
  close->SendToFront();
  close->SetCloseAction([] { core::graph::StateMachine::ChangeState("main_screen_show"); });
  close->ToCross();
  close->Show();
}

void MainToShuffleState::OnExit() {
  State::OnExit();
  auto shuffle = TheScreen<ShuffleScreenUI>();
  shuffle->InvokeHideActions();
  // Time runs again once the screen has gone. The callback captures nothing, so it doesn't depend
  // on this state.
  shuffle->Screen()->PlayHideAnimation({.LockInput = false, .FadeOutBackplate = false, .DisableSnapshot = false},
                                       [] { The<core::TimeScaler>().Play(); });
  TheScreen<CloseButtonUI>()->Hide();
}

}  // namespace legacy
