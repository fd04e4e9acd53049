/*
 * Leaves the tapped reward in a shared module, then changes the state; the hint must find it there
 * on entering.
 */
#include "game/legacy/rewards/hints/RewardHintStatics.h"

#include "game/core/graph/StateMachine.h"

namespace legacy {

void AskForHint(api::RewardType type, int count, const std::string& stateId) {
  auto& tapped = The<RewardHintStatics>();
  tapped.RewardType = type;
  tapped.Count = count;
  core::graph::StateMachine::ChangeState(stateId);
}

}  // namespace legacy
