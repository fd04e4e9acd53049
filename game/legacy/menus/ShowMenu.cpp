/*
 * Changes to a menu's state only if the world has a state with that id, and leads back from a menu
 * by showing the main screen and letting the town's time run.
 */
#include "game/legacy/menus/ShowMenu.h"

#include "engine/scene/World.h"
#include "game/core/graph/State.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"

namespace legacy {

bool ShowMenu(const std::string& stateId) {
  using namespace core::graph;
  auto states = The<World>().FindAll<State>();
  bool hasMenu = std::ranges::any_of(states, [&](auto& state) { return state->ScriptId() == stateId; });
  return hasMenu && StateMachine::ChangeState(stateId);
}

void BackToTown() {
  core::graph::StateMachine::ChangeState("main_screen_show");
  The<core::TimeScaler>().Play();
}

}  // namespace legacy
