/*
 * Shows one daily quest with its texts, progress, status and rewards. `SetQuest` stores the quest
 * and compares it with the one before, so that only a change to the same quest is animated; then
 * `ShowStatus` and `ShowRewards` work from the stored one. The click handlers read that same quest
 * and pass it, or its reward, to the callbacks in `_ctx`.
 */
#include "game/legacy/quests/DailyCardView.h"

#include "engine/canvas/Image.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/localization/Localize.h"
#include "game/core/view/RoundedFiller.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/legacy/quests/DailyCapsuleView.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(DailyCardView)

namespace {

constexpr float TimeToProgress = 0.6f;

void SetText(const Ref<Text>& field, const std::string& text) { field->SetText(Localize(text).ToString()); }

// Lets something that has just appeared pop up.
void Pop(const Ref<Component>& part) {
  part->GetTransform().SetLocalScale(Vec3(0));
  // `OutBack` goes a little beyond the full size before it settles, which makes the pop.
  ScaleTo(part, 1, TimeToProgress)->SetEase(Ease::OutBack);
}

}  // namespace

void DailyCardView::StatusLook::Fields(engine::Fields& f) {
  f("Status", Status);
  f("ConditionColor", ConditionColor);
  f("Stamp", Stamp);
}

void DailyCardView::Fields(engine::Fields& f) {
  f("Look", _look);
  f("Title", _title);
  f("Description", _description);
  f("Condition", _condition);
  f("Progress", _progress);
  f("StatusLooks", _statusLooks);
  f("Confetti", _confetti);
  f("Button", _button);
  f("ButtonText", _buttonText);
  f("CollectButton", _collectButton);
  f("Capsules", _capsules);
  f("StarCapsule", _starCapsule);
  f("GlintraCapsule", _glintraCapsule);
  f("PromoReward", _promoReward);
  f("PromoIcon", _promoIcon);
  f("PromoText", _promoText);
  f("ExpiredNote", _expiredNote);
}

void DailyCardView::OnEnable() {
  // `_quest` is read at the click, not here, so the subscription also holds for quests that are
  // set later.
  AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(_ctx.ButtonClicked, _quest); }));
  for (auto [capsule, type] :
       {std::pair{_starCapsule, data::RewardType::DailyStar}, {_glintraCapsule, data::RewardType::GlintraPoints}}) {
    AddUntilDisabled(
        capsule->Clicked().Subscribe([this, capsule, type] { TryInvoke(_ctx.RewardClicked, type, capsule->Count()); }));
  }
  // The code can be taken without asking whether there is one: `ShowRewards` shows this part only
  // for a quest with a promo code, and the collect button is switched on only in `ShowPromoCode`.
  AddUntilDisabled(
      _promoReward->Clicked().Subscribe([this] { TryInvoke(_ctx.PromoCodeClicked, *_quest.Rewards.PromoCode); }));
  AddUntilDisabled(
      _collectButton->Clicked().Subscribe([this] { TryInvoke(_ctx.CollectClicked, *_quest.Rewards.PromoCode); }));
}

void DailyCardView::SetQuest(const DailyQuest& quest) {
  // Stored first, as the methods called at the end read `_quest`. The old one is kept to tell what
  // has changed.
  auto before = std::exchange(_quest, quest);
  _look->Show(quest.Category);
  SetText(_title, quest.Name);
  SetText(_description, quest.Description);
  SetText(_condition, quest.ProgressBarText);
  SetText(_buttonText, quest.ButtonText);

  auto& [current, target] = quest.Progress;
  // 2 of 5 gives 0.4. A target below 1 counts as no progress, which also avoids a division by
  // zero.
  float progress = target < 1 ? 0 : float(current) / float(target);
  // A card that is given another quest jumps to its state; gliding there would look like progress
  // the player has made.
  bool isSameQuest = IsRunning() && before.Id == quest.Id;
  // An earlier tween would go on writing its own values over the new amount.
  KillTweens(_progress);
  if (isSameQuest) {
    using core::RoundedFiller;
    Tween::To(_progress, &RoundedFiller::FillAmount, &RoundedFiller::SetFillAmount, progress, TimeToProgress)
        ->SetEase(Ease::OutCubic);
  } else {
    _progress->SetFillAmount(progress);
  }
  // Status before rewards: `ShowStatus` switches the confetti on for a completed quest, and
  // `ShowPromoCode` may switch it off again.
  ShowStatus(isSameQuest && before.Status != quest.Status);
  ShowRewards();
}

// One that has expired looks as if it had never begun.
void DailyCardView::ShowStatus(bool isNews) {
  auto current = std::ranges::find(_statusLooks, _quest.Status, &StatusLook::Status);
  // A status without a look of its own gets the first one, so the list needs at least one entry,
  // and the first should suit a quest that hasn't begun.
  if (current == _statusLooks.end()) current = _statusLooks.begin();
  _condition->SetColor(current->ConditionColor);
  for (auto& look : _statusLooks) {
    // Compares addresses, so just the chosen entry keeps its stamp, even if two have the same
    // status.
    if (look.Stamp) look.Stamp->SetActive(&look == &*current);
  }
  if (isNews && current->Stamp) Pop(&current->Stamp->GetTransform());
  _confetti->Owner().SetActive(_quest.IsCompleted());
  if (_quest.IsCompleted()) ThrowConfetti(isNews);
}

void DailyCardView::ThrowConfetti(bool isNews) {
  // Puts the confetti at a random place along the card and keeps its own width free at the right
  // end: with a parent 600 wide and confetti 200 wide, x lies between -300 and 100.
  float room = RectOf(*_confetti->Parent()).Size().x / 2, width = _confetti->Size().x;
  _confetti->SetAnchoredPosition(AxisX, The<Random>().Float(-room, room - width));
  // Without news the scale is set outright, since it may not be at its full size.
  isNews ? Pop(_confetti) : _confetti->SetLocalScale(Vec3(1));
}

void DailyCardView::ShowRewards() {
  auto& rewards = _quest.Rewards;
  bool isCompleted = _quest.IsCompleted();
  _starCapsule->SetCount(rewards.Stars, isCompleted);
  _glintraCapsule->SetCount(rewards.GlintraPoints, isCompleted);
  // A promo code takes the place of both capsules, whatever their counts are.
  _capsules->SetActive(!rewards.PromoCode);
  _promoReward->Owner().SetActive(bool(rewards.PromoCode));
  // These two lines hold for quests without a promo code. With one, `ShowPromoCode` sets both
  // buttons again, so it has to come last.
  _button->Owner().SetActive(!isCompleted);
  _collectButton->Owner().SetActive(false);
  if (rewards.PromoCode) ShowPromoCode(*rewards.PromoCode);
}

void DailyCardView::ShowPromoCode(const PromoCodeDailyReward& code) {
  // The service "Option" becomes "Promo_Code_Option". A name that is no reward type and a type
  // without a look both end in the same fallback, with an error in the log.
  auto kind = ParseEnum<data::RewardType>("Promo_Code_" + code.Service);
  auto* look = kind ? RewardBuilder::GetLook(*kind) : nullptr;
  if (!look) {
    Log::Error("can't find service promo code look by name {}", code.Service);
    look = RewardBuilder::GetLook(data::RewardType::Promo_Code_Option);
  }
  _promoIcon->SetSprite(look->RewardSprite);
  SetText(_promoText, code.Hint);
  _expiredNote->SetActive(code.HasExpired());
  // Goes by the numbers and not by the status: at 5 of 5 the quest's own button is gone. The
  // collect button comes instead, unless the code has expired; then there is neither.
  bool isEarned = _quest.Progress.Current >= _quest.Progress.Target;
  _button->Owner().SetActive(!isEarned);
  _collectButton->Owner().SetActive(isEarned && !code.HasExpired());
  // That takes all the room.
  if (_collectButton->Owner().IsActive()) _confetti->Owner().SetActive(false);
}

}  // namespace legacy
