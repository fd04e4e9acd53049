#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/town/missions/daily/UserEverydayRewards.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace town {
struct RewardLook;
struct RewardsConfig;
}  // namespace town

namespace town::missions {

// One day of the week of rewards.
class DailyUISingleCellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const UserEverydayRewards& week, int index, const RewardsConfig& looks);
  Observable<> Clicked() const;

 private:
  void ShowReward(const RewardLook& look, int count, bool isSpecial);

  Ref<ui::quor::UiButton> _button;
  Ref<SceneObject> _available, _claimed, _reward;
  Ref<Image> _ground, _rewardImage, _counterBackImage;
  Ref<Text> _dayText, _counterText;
  Color _claimedColor, _unclaimedColor, _dayRegularColor, _claimColor;
  float _dayTextRegularAlpha = 0.8f, _dayTextPastAlpha = 0.6f;
  // Special is the reward that can be claimed.
  Color _simpleCounterColor, _simpleCounterBackgroundColor, _specialCounterBackgroundColor;
};

// The week of rewards, as a row of the missions' list that scrolls sideways.
class DailyUICellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Brings today into sight.
  void SetData(UserEverydayRewards week, std::function<void()> claimReward);

 private:
  void OnDayShown(const Ref<DailyUISingleCellView>& day);

  Ref<ListScroller> _scroller;
  // Stands in the place of the days while there is nothing to show.
  Ref<SceneObject> _nothing;
  Ref<DailyUISingleCellView> _defaultCell;
  Ref<RewardsConfig> _rewardsConfig;
  float _moveToDuration = 1;

  UserEverydayRewards _week;
  std::function<void()> _claimReward;
  // The days whose buttons it listens to.
  std::set<const DailyUISingleCellView*> _known;
};

}  // namespace town::missions
