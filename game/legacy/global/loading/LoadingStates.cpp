#include "game/legacy/global/loading/LoadingStates.h"

#include "engine/scene/Register.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/global/loading/LoadingScreen.h"

namespace legacy {

COMPONENT(LoadingShowState)
COMPONENT(LoadingIdleState)

void LoadingShowState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("LoadingScreen", _loadingScreen);
}

void LoadingShowState::OnEnter() {
  State::OnEnter();
  _loadingScreen->ManualAnimation(0);
  _loadingScreen->Enable();
  _loadingScreen->PlayShowAnimation([] { core::graph::StateMachine::ChangeState("loading_idle"); });
}

void LoadingIdleState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("LoadingScreen", _loadingScreen);
}

void LoadingIdleState::OnEnter() {
  State::OnEnter();
  _loadingScreen->Enable();
  _loadingScreen->PlayShowAnimation({});
}

void LoadingIdleState::OnExit() {
  State::OnExit();
  _loadingScreen->PlayHideAnimation([screen = _loadingScreen] { screen->Disable(); });
}

}  // namespace legacy
