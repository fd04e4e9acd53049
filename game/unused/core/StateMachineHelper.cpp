/*
 * Turns the flag into a single state change at the next update; it is cleared before the change,
 * so one setting asks only once.
 */
#include "game/unused/core/StateMachineHelper.h"

#include "game/core/graph/StateMachine.h"

namespace core::graph {

COMPONENT(StateMachineHelper)

void StateMachineHelper::Fields(engine::Fields& f) {
  f("StateId", StateId);
  f("SetAsState", SetAsState);
}

void StateMachineHelper::OnUpdate() {
  if (std::exchange(SetAsState, false)) StateMachine::ChangeState(StateId);
}

}  // namespace core::graph
