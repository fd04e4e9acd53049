/*
 * Ties the loading clouds to two states of the menus: one waits for them to arrive and moves on,
 * the other holds them until it is left.
 */
#include "game/legacy/global/loading/LoadingStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/loading/LoadingUI.h"

namespace legacy {

COMPONENT(LoadingShowState)
COMPONENT(LoadingIdleState)

using core::graph::StateMachine;

void LoadingShowState::OnEnter() {
  State::OnEnter();
  ShowClouds();
}

Task<> LoadingShowState::ShowClouds() {
  co_await GlobalUI::Loading()->Show();
  // Somebody may have gone elsewhere meanwhile.
  auto active = StateMachine::GetActiveNode();
  // The state may have ended, or another node may be active, while the clouds were moving;
  // changing the state then would override that choice.
  if (!HasEnded() && active && active->ScriptId == ScriptId()) StateMachine::ChangeState("loading_idle");
}

void LoadingIdleState::OnEnter() {
  State::OnEnter();
  // After the show state the clouds are there already, so this starts no second animation.
  GlobalUI::Loading()->Show();
}

void LoadingIdleState::OnExit() {
  State::OnExit();
  GlobalUI::Loading()->Hide();
}

}  // namespace legacy
