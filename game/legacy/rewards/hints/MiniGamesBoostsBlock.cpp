/*
 * Fills a layout with a capsule for each of five kinds of reward on waking, and has a tap on one
 * explained through AskForHint.
 */
#include "game/legacy/rewards/hints/MiniGamesBoostsBlock.h"

#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"

namespace legacy {

COMPONENT(MiniGamesBoostsBlock)

void MiniGamesBoostsBlock::Fields(engine::Fields& f) {
  f("Layout", _layout);
  f("RewardSize", _rewardSize);
  f("RewardClickedState", _rewardClickedState);
}

void MiniGamesBoostsBlock::OnAwake() {
  using enum RewardType;
  for (auto type : {Brush, Hook, Eraser, Resources, Experience}) {
    // The state's id is copied into the handler, so a tap needs nothing from this component.
    RewardBuilder::Spawn(type, _rewardSize, *_layout)->Clicked =
        [state = _rewardClickedState](RewardType type, int count) { AskForHint(type, count, state); };
  }
}

}  // namespace legacy
