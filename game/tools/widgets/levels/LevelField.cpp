/*
 * Fills a cell in the row of levels from its LevelPage. SetData writes what depends on the level
 * itself and ends with OnDataChange, which only sets the animations by how near the page is to the
 * middle, so that part can be repeated without the rest.
 */
#include "game/tools/widgets/levels/LevelField.h"

#include "engine/text/Text.h"
#include "game/core/view/RoundedFiller.h"
#include "game/tools/widgets/levels/LevelPage.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace tools::widgets {

COMPONENT(LevelField)

using ui::zorvik::PaginatorData;

void LevelField::Fields(engine::Fields& f) {
  PaginatorCell::Fields(f);
  f("LevelFiller", _levelFiller);
  f("LevelText", _levelText);
  f("Lock", _lock);
  f("RewardAvailable", _rewardAvailable);
  f("RewardClaimed", _rewardClaimed);
  f("Targets", _targets);
}

void LevelField::SetData(Ref<PaginatorData> data) {
  PaginatorCell::SetData(data);
  auto& level = data.As<LevelPage>()->Level;
  // Blocked goes before the status of the reward, so a blocked level shows the lock and neither of
  // the two reward marks.
  auto status = level.Blocked ? api::RewardStatus::Blocked : level.CommonRewards.Status;
  _levelText->SetText(std::to_string(level.Level));
  _levelFiller->SetFillAmount(level.Progress);
  _levelFiller->SetEnabled(!level.Blocked);
  _lock->SetActive(level.Blocked);
  _rewardAvailable->SetActive(status == api::RewardStatus::Available);
  _rewardClaimed->SetActive(status == api::RewardStatus::Claimed);
  OnDataChange(data);
}

void LevelField::OnDataChange(const Ref<PaginatorData>& page) {
  for (auto& targets : _targets) targets->ApplyTime(page.As<LevelPage>()->Nearness(), true);
}

}  // namespace tools::widgets
