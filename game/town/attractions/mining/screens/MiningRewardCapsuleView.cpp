/*
 * Fills one reward capsule from two sources: the look comes from the caller, the count and lock
 * from the card's calculated capsule.
 */
#include "game/town/attractions/mining/screens/MiningRewardCapsuleView.h"

#include "engine/scene/Register.h"
#include "game/town/rewards/CapsuleView.h"

namespace town::attractions {

COMPONENT(MiningRewardCapsuleView)

void MiningRewardCapsuleView::Fields(engine::Fields& f) {
  f("Capsule", Capsule);
  f("LockedStatuses", _lockedStatuses);
}

void MiningRewardCapsuleView::Show(const MiningCapsule& capsule, const RewardLook& look) {
  Capsule->SetReward(look);
  Capsule->SetCount(capsule.Count);
  Capsule->ToggleCounter(false);
  Capsule->SetState(capsule.IsLocked);
  // Each sign is set on every call, so one left lit by an earlier use of a pooled capsule goes
  // out.
  for (auto& [level, sign] : _lockedStatuses) sign->SetActive(level == capsule.Level);
}

}  // namespace town::attractions
