#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"
#include "game/data/loot/LootBundle.h"
#include "game/data/loot/RewardType.h"

namespace town {
class CapsuleView;
struct RewardsConfig;
}  // namespace town

namespace town::missions {

// What a mission brings, as a row of capsules.
class QuestCardRewardsView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetRewards(const data::LootBundle& loot);
  // With the count.
  Observable<data::RewardType, int> Clicked() const { return _clicked; }

 private:
  CapsuleView& CapsuleAt(size_t index);

  Ref<Transform> _rewardsRoot;
  Ref<SceneObject> _header;
  Ref<CapsuleView> _rewardTemplate;
  Ref<RewardsConfig> _rewardsConfig;
  std::vector<Ref<CapsuleView>> _capsules;
  Subject<data::RewardType, int> _clicked{this};
};

}  // namespace town::missions
