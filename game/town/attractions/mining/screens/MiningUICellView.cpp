/*
 * Shows one district's card in a list cell that can be filled again and again. Show clears the
 * reward row and sets texts, progress and reward time; capsules are then added one by one through
 * AddCapsule, so Show has to come first. The preview and the waiting sign have setters of their
 * own, which Show doesn't call. For the reward, ShowAction chooses between three objects, and a
 * timer repeats that choice while a countdown is visible.
 */
#include "game/town/attractions/mining/screens/MiningUICellView.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/frame/Calendar.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/town/map/districts/progress/DistrictProgressWidget.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::attractions {

COMPONENT(MiningUICellView)

void MiningUICellView::Star::Fields(engine::Fields& f) {
  f("MinPercent", MinPercent);
  f("MaxPercent", MaxPercent);
  f("Disabled", Disabled);
  f("Enabled", Enabled);
}

void MiningUICellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("InfoButton", InfoButton);
  f("ClaimButton", ClaimButton);
  f("PreviewImage", _previewImage);
  f("GradientImage", _gradientImage);
  f("GradientMaterials", _gradientMaterials);
  f("Header", _header);
  f("DistrictText", _districtText);
  f("ProgressBar", _progressBar);
  f("Stars", _stars);
  f("InProcessRewardText", _inProcessRewardText);
  f("CompletedRewardText", _completedRewardText);
  f("RewardsScrollRect", _rewardsScrollRect);
  f("CapsuleTemplate", _capsuleTemplate);
  f("NoBuildsObject", _noBuildsObject);
  f("TimerObject", _timerObject);
  f("ClaimObject", _claimObject);
  f("Waiting", _waiting);
  f("TimerTextArea", _timerTextArea);
}

void MiningUICellView::Show(const MiningCard& card) {
  ReleaseRewards();
  _header->SetText(card.District->Name);
  _districtText->SetText(card.District->Description);
  SetTags(card.District->Tags);
  SetProgress(card.ShownProgress());
  SetRewardTime(card.RewardTime(The<Calendar>().UtcNow()));
}

void MiningUICellView::SetPreview(Ref<Sprite> picture) {
  _previewImage->SetEnabled(bool(picture));
  _previewImage->SetSprite(std::move(picture));
}

Ref<MiningRewardCapsuleView> MiningUICellView::AddCapsule() {
  auto capsule = _capsules->Get();
  // The pool may hand back a capsule from elsewhere in the row, so it is moved to the end to keep
  // the order of the calls.
  capsule->GetTransform().MoveToLastSibling();
  return capsule;
}

void MiningUICellView::SetRewardTime(std::optional<DateTime> time) {
  // That ends the last countdown.
  _timerObject->SetActive(false);
  // Draws at once instead of after the first tick, and its result tells whether a countdown is
  // needed. When the time runs out, the same call hides the timer object, which ends the ticking.
  ShowAction(time);
  if (_timerObject->IsActive())
    _timerTextArea->AddUntilDisabled(Interval(1, TimeKind::Real).Subscribe([=, this] { ShowAction(time); }));
}

void MiningUICellView::SetWaiting(bool isWaiting) { _waiting->SetActive(isWaiting); }

void MiningUICellView::SetProgress(int progress) {
  // Clamped because the shown progress is 10 above the real one, so a finished district would come
  // out slightly over 1.
  float fill = std::clamp(float(progress) / FullConstruction, 0.0f, 1.0f);
  _progressBar->SetFillAmount(fill);
  _progressBar->SetSegmentFillAmount(fill);
  _completedRewardText->SetActive(progress >= FullConstruction);
  _inProcessRewardText->SetActive(progress < FullConstruction);
  for (auto& star : _stars) {
    // The upper bound is excluded, so where one star's range ends at the next one's start, just
    // the next is lit. Both bounds are on the same scale as progress.
    bool isLit = star.MinPercent <= progress && progress < star.MaxPercent;
    star.Enabled->SetActive(isLit);
    star.Disabled->SetActive(!isLit);
  }
}

void MiningUICellView::SetTags(const std::vector<std::string>& tags) {
  _progressBar->SetTags(tags);
  if (auto ground = map::FindByTag(_gradientMaterials, tags).Material) _gradientImage->SetMaterial(ground);
}

void MiningUICellView::ReleaseRewards() {
  // The pool is made on first use and then kept; later calls only return its capsules.
  if (!_capsules) {
    _capsules = AddTo(this, New<content::TemplatePool<MiningRewardCapsuleView>>(
                                _capsuleTemplate, _rewardsScrollRect->Content.Get(), false));
  }
  _capsules->ReleaseAll();
  // Stopped before the reset, or the momentum of an earlier swipe could carry the new row away
  // from its start.
  _rewardsScrollRect->StopMovement();
  _rewardsScrollRect->Content->SetAnchoredPosition({0, 0});
}

void MiningUICellView::ShowAction(std::optional<DateTime> rewardTime) {
  // Without a time, left is zero, which keeps the timer off. Exactly one object ends up active: no
  // builds without a time, the timer while time is left, and the claim at zero or below.
  TimeSpan left = rewardTime ? *rewardTime - The<Calendar>().UtcNow() : TimeSpan();
  _noBuildsObject->SetActive(!rewardTime);
  _timerObject->SetActive(left > TimeSpan());
  _claimObject->SetActive(rewardTime && left <= TimeSpan());
  if (!_timerObject->IsActive()) return;

  std::chrono::hh_mm_ss parts(left);
  // Seconds are cut off, so 11 h 40 min 59 s gives 11 and 40, and the last minute reads 0 and 0
  // before the claim appears.
  _timerTextArea->SetText(Localize("{@ui_mining_timer}").With(parts.hours().count() % 24, parts.minutes().count()));
}

}  // namespace town::attractions
