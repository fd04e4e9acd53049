/*
 * Shows the rewards of a mission as a row of capsules and passes on clicks with the type and
 * count. Capsules are created on demand and reused by later SetRewards calls, which hide those
 * left over.
 */
#include "game/town/missions/card/QuestCardRewardsView.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/town/rewards/CapsuleView.h"

namespace town::missions {

COMPONENT(QuestCardRewardsView)

void QuestCardRewardsView::Fields(engine::Fields& f) {
  f("RewardsRoot", _rewardsRoot);
  f("Header", _header);
  f("RewardTemplate", _rewardTemplate);
  f("RewardsConfig", _rewardsConfig);
}

void QuestCardRewardsView::SetRewards(const data::LootBundle& loot) {
  size_t shown = 0;
  for (auto [type, count] : data::ToRewardTypesDictionary(loot)) {
    // An empty reward takes no capsule, so the shown ones stay without gaps.
    if (count == 0) continue;
    auto& capsule = CapsuleAt(shown++);
    capsule.SetReward(_rewardsConfig->GetRewardLook(type));
    capsule.SetCount(count);
  }
  for (size_t index = 0; index < _capsules.size(); ++index) _capsules[index]->Owner().SetActive(index < shown);
  _header->SetActive(shown > 0);
}

CapsuleView& QuestCardRewardsView::CapsuleAt(size_t index) {
  if (index < _capsules.size()) return *_capsules[index];
  // SetRewards asks for indices in order, so a new capsule lands exactly at the index asked for.
  // It is subscribed only here, once, and tells the reward it holds when clicked.
  auto* capsule = _capsules.emplace_back(Instantiate(_rewardTemplate, _rewardsRoot.Get())).Get();
  AddTo(this, capsule->Clicked().Subscribe([this, capsule] { _clicked.OnNext(capsule->Type(), capsule->Count()); }));
  return *capsule;
}

}  // namespace town::missions
