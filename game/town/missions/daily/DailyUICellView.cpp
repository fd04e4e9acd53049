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
  f("ClaimedColor", _claimedColor);
  f("UnclaimedColor", _unclaimedColor);
  f("DayRegularColor", _dayRegularColor);
  f("ClaimColor", _claimColor);
  f("SimpleImageSize", _simpleImageSize);
  f("SpecialImageSize", _specialImageSize);
}

Observable<> DailyUISingleCellView::Clicked() const { return _button->Clicked(); }

void DailyUISingleCellView::Show(const UserEverydayRewards& week, int index, const RewardsConfig& looks) {
  bool isToday = index == week.Today(), isAvailable = isToday && week.IsAvailable(),
       isClaimed = index < week.ClaimedDays();
  _button->SetInteractable(isAvailable);
  _available->SetActive(isAvailable);
  _claimed->SetActive(isClaimed);
  _reward->SetActive(!isClaimed);
  _ground->SetColor(isClaimed ? _claimedColor : _unclaimedColor);

  _dayText->SetColor(isToday ? _claimColor : _dayRegularColor);
  _dayText->SetText(isAvailable ? Localize("{@ui_everyday_reward_claim}").ToString()
                    : isToday   ? Localize("{@ui_everyday_reward_today}").ToString()
                                : Localize("{@ui_everyday_reward_day_number}").With(index + 1));

  auto reward = week.Rewards.at(index).LootBundle.FirstReward();
  if (!reward) Log::Warning("Daily warning: cant find any reward");
  _rewardImage->SetSprite(looks.GetRewardLook(reward.Type).RewardSprite);
  RectOf(*_rewardImage).SetSize(Vec2(isAvailable ? _specialImageSize : _simpleImageSize));
  _counterText->SetText(std::to_string(reward.Count));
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
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) OnDayShown(cell.As<DailyUISingleCellView>());
  }));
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
  if (!_week.HasAnythingToShow()) return;

  float position = _scroller->ScrollPosition();
  _scroller->ReloadData();
  _scroller->SetScrollPosition(position);
  _scroller->JumpTo(std::min(_week.Today(), _scroller->NumberOfCells() - 1),
                    {.ScrollerOffset = 0.5f, .CellOffset = 0.5f, .Duration = _moveToDuration, .Ease = Ease::OutCubic});
}

void DailyUICellView::OnDayShown(const Ref<DailyUISingleCellView>& day) {
  if (_known.insert(day.Get()).second) AddTo(this, day->Clicked().Subscribe([this] { TryInvoke(_claimReward); }));
  day->Show(_week, day->DataIndex(), *_rewardsConfig);
}

}  // namespace town::missions
