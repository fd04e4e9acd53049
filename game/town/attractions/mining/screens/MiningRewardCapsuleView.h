#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/attractions/mining/screens/MiningCard.h"

namespace town {
class CapsuleView;
struct RewardLook;
}  // namespace town

namespace town::attractions {

// A reward in the row of a district's card, with the sign of the tier that it waits for.
class MiningRewardCapsuleView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MiningCapsule& capsule, const RewardLook& look);

  Ref<CapsuleView> Capsule;

 private:
  std::map<LockLevel, Ref<SceneObject>> _lockedStatuses;
};

}  // namespace town::attractions
