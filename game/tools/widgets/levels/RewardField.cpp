/*
 * Fills a cell with the capsules of one of a level's two rewards, and lets them follow how near
 * that level is to the middle. SetData builds the capsules anew, while OnDataChange only passes
 * the nearness on to those that the last SetData left.
 */
#include "game/tools/widgets/levels/RewardField.h"

#include "engine/canvas/Image.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/tools/widgets/levels/LevelPage.h"

namespace tools::widgets {

COMPONENT(RewardField)

using legacy::RewardBuilder;
using ui::zorvik::PaginatorData;
using ui::zorvik::RewardType;

void RewardField::Fields(engine::Fields& f) {
  PaginatorCell::Fields(f);
  f("ShowsGlintraRewards", _showsGlintraRewards);
  f("RewardContainer", _rewardContainer);
  f("MaxRewards", _maxRewards);
  f("RewardSize", _rewardSize);
  f("RewardClickedState", _rewardClickedState);
  f("CheckImage", _checkImage);
}

void RewardField::SetData(Ref<PaginatorData> data) {
  PaginatorCell::SetData(data);
  auto& level = data.As<LevelPage>()->Level;
  auto& reward = _showsGlintraRewards ? level.GlintraRewards : level.CommonRewards;
  bool isClaimed = reward.Status == api::RewardStatus::Claimed;
  // A cell can get data again, and without this the new capsules would join the old ones in the
  // container.
  RewardBuilder::Despawn(*_rewardContainer);
  _capsules = RewardBuilder::Spawn(reward, _rewardSize, *_rewardContainer, isClaimed, _maxRewards);
  for (auto& capsule : _capsules) {
    if (isClaimed) continue;
    // The handler keeps its own copy of the state's name, so it doesn't lean on this cell.
    capsule->Clicked = [state = _rewardClickedState](RewardType type, int count) {
      legacy::AskForHint(type, count, state);
    };
  }
  _checkImage->Owner().SetActive(isClaimed);
  // Gives the new capsules and the check mark their position at once, not only with the next
  // change.
  OnDataChange(data);
}

void RewardField::OnDataChange(const Ref<PaginatorData>& page) {
  float nearness = page.As<LevelPage>()->Nearness();
  for (auto& capsule : _capsules) capsule->SetPosition(nearness);
  _checkImage->SetAlpha(nearness);
}

}  // namespace tools::widgets
