/*
 * Draws a week of daily rewards as a row of days. The row holds its own copy of the week and of
 * the claim callback; its scroller makes one cell per reward, and a cell that comes into sight is
 * painted from that copy. A click on a day's button runs the callback held at that moment. So the
 * week has to be stored before the scroller is reloaded.
 */
#include "game/town/missions/daily/DailyUICellView.h"

#include "engine/base/Log.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::missions {

COMPONENT(DailyUISingleCellView)
COMPONENT(DailyUICellView)

void DailyUISingleCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Available", _available);
  f("Claimed", _claimed);
  f("Reward", _reward);
  f("Ground", _ground);
  f("RewardImage", _rewardImage);
  f("DayText", _dayText);
  f("CounterText", _counterText);
  f("CounterBackImage", _counterBackImage);
  f("ClaimedColor", _claimedColor);
  f("UnclaimedColor", _unclaimedColor);
  f("DayRegularColor", _dayRegularColor);
  f("ClaimColor", _claimColor);
  f("DayTextRegularAlpha", _dayTextRegularAlpha);
  f("DayTextPastAlpha", _dayTextPastAlpha);
  f("SimpleCounterColor", _simpleCounterColor);
  f("SimpleCounterBackgroundColor", _simpleCounterBackgroundColor);
  f("SpecialCounterBackgroundColor", _specialCounterBackgroundColor);
}

Observable<> DailyUISingleCellView::Clicked() const { return _button->Clicked(); }

void DailyUISingleCellView::Show(const UserEverydayRewards& week, int index, const RewardsConfig& looks) {
  // With two days claimed and a reward available, today is index 2, while 0 and 1 are claimed.
  // Once it is taken and nothing is available, three are claimed and today is still 2, now as a
  // claimed day. No day is both available and claimed, since an available today equals the number
  // of claimed days.
  bool isToday = index == week.Today(), isAvailable = isToday && week.IsAvailable(),
       isClaimed = index < week.ClaimedDays();
  _button->SetInteractable(isAvailable);
  _available->SetActive(isAvailable);
  _claimed->SetActive(isClaimed);
  _reward->SetActive(!isClaimed);
  _ground->SetColor(isClaimed ? _claimedColor : _unclaimedColor);

  _dayText->SetColor(isAvailable ? _claimColor
                                 : _dayRegularColor.WithAlpha(isClaimed ? _dayTextPastAlpha : _dayTextRegularAlpha));
  // The index counts from zero and the label from one, so index 0 reads as day 1. Today keeps its
  // own word after the claim instead of falling back to its number.
  _dayText->SetText(isAvailable ? Localize("{@ui_everyday_reward_claim}").ToString()
                    : isToday   ? Localize("{@ui_everyday_reward_today}").ToString()
                                : Localize("{@ui_everyday_reward_day_number}").With(index + 1));

  auto reward = week.Rewards.at(index).LootBundle.FirstReward();
  if (!reward) Log::Warning("Daily warning: cant find any reward");
  ShowReward(looks.GetRewardLook(reward.Type), reward.Count, isAvailable);
}

// Each property is written for both looks, because a cell can be shown again for another day and
// must not keep the size or colours of the special one.
void DailyUISingleCellView::ShowReward(const RewardLook& look, int count, bool isSpecial) {
  constexpr float SimpleImageSize = 42, SpecialImageSize = 75;
  constexpr float SimpleCounterTextSize = 12, SpecialCounterTextSize = 14.25f, SimpleCounterAlpha = 0.8f;
  _rewardImage->SetSprite(look.RewardSprite);
  RectOf(*_rewardImage).SetSize(Vec2(isSpecial ? SpecialImageSize : SimpleImageSize));
  _counterText->SetText(std::to_string(count));
  _counterText->SetSize(isSpecial ? SpecialCounterTextSize : SimpleCounterTextSize);
  _counterText->SetColor(isSpecial ? look.FontColor : _simpleCounterColor.WithAlpha(SimpleCounterAlpha));
  _counterBackImage->SetColor(isSpecial ? _specialCounterBackgroundColor : _simpleCounterBackgroundColor);
}

void DailyUICellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Scroller", _scroller);
  f("Nothing", _nothing);
  f("DefaultCell", _defaultCell);
  f("RewardsConfig", _rewardsConfig);
  f("MoveToDuration", _moveToDuration);
}

void DailyUICellView::OnAwake() {
  // The event also tells of cells that go out of sight; those are inactive and have no day to
  // show.
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) OnDayShown(cell.As<DailyUISingleCellView>());
  }));
  // These read _week when they are called, so a new week needs a reload and no new delegate.
  _scroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _defaultCell; },
      .GetCellsCount = [this] { return int(_week.Rewards.size()); },
      .GetCellSize = [this](int) { return RectOf(*_defaultCell).Size().x; },
  }));
  AddContentRaycaster(_scroller->Scroll());
}

void DailyUICellView::SetData(UserEverydayRewards week, std::function<void()> claimReward) {
  _week = std::move(week);
  _claimReward = std::move(claimReward);
  _nothing->SetActive(!_week.HasAnythingToShow());
  _scroller->Owner().SetActive(_week.HasAnythingToShow());
  // Past this point there is at least one reward and Today() isn't negative. It would be -1 for a
  // week that is unavailable with nothing claimed yet, which is no cell to jump to.
  if (!_week.HasAnythingToShow()) return;

  // Reloads where the row stands, so that the move to today starts from there and not from the
  // beginning.
  _scroller->ReloadDataAt(_scroller->ScrollPosition());
  // To where the first day is when the week begins.
  float start = float(_scroller->Padding.Left) / _scroller->ViewportSize();
  // When all 7 of 7 days are claimed and the week still counts as available, Today() is 7, one
  // past the end; the minimum brings it back to the last cell, 6. The offset is a share of the
  // viewport: a padding of 20 in a viewport of 400 gives 0.05.
  _scroller->JumpTo(
      std::min(_week.Today(), _scroller->NumberOfCells() - 1),
      {.ScrollerOffset = start, .CountsSpacing = false, .Duration = _moveToDuration, .Ease = Ease::OutCubic});
}

void DailyUICellView::OnDayShown(const Ref<DailyUISingleCellView>& day) {
  // A cell comes here each time it is shown, but insert tells of a new pointer only once. Without
  // that check the button would gain a listener per showing, and one click would claim several
  // times. The callback is read at the click, so it is the one from the latest SetData.
  if (_known.insert(day.Get()).second) AddTo(this, day->Clicked().Subscribe([this] { TryInvoke(_claimReward); }));
  day->Show(_week, day->DataIndex(), *_rewardsConfig);
}

}  // namespace town::missions
