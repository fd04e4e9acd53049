/*
 * Shows one page per level with its reward of one category, either common or Glintra. The scroller
 * asks for a template by the reward's status, and a page is filled when it comes into view. Taps
 * go from the cell through `Clicked` to the delegate, which claims only what is reached and
 * available. Setting data doesn't choose a page; the row is placed from outside, by the list that
 * it follows.
 */
#include "game/legacy/levels/RewardDelegate.h"

#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/legacy/rewards/capsules/RewardGroupView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace legacy {

COMPONENT(RewardGroupCellView)
COMPONENT(RewardDelegate)

void RewardGroupCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Group", _group);
  f("Button", _button);
  f("Note", _note);
}

void RewardGroupCellView::OnEnable() {
  // The handler looks up `Clicked` at the time of the tap, so a cell can be given another one
  // while it is enabled.
  AddUntilDisabled(_group->OnClick().Subscribe([this] { TryInvoke(Clicked); }));
  if (_button) AddUntilDisabled(_button->Clicked().Subscribe([this] { TryInvoke(Clicked); }));
}

void RewardGroupCellView::SetData(const api::RewardData& reward, int level) {
  // `HintWanted` is passed on here, so it has to be set before this call.
  _group->SetData({.RewardData = reward, .OnRewardHint = HintWanted});
  // Button and note exclude each other: the button is for a reward that can be claimed now, the
  // note names the level for any other.
  bool isAvailable = reward.Status == api::RewardStatus::Available;
  if (_button) _button->Owner().SetActive(isAvailable);
  if (_note) _note->SetText(isAvailable ? "" : Localize("{@ui_user_menu_next_reward}").With(level));
}

void RewardDelegate::Fields(engine::Fields& f) {
  f("RewardCategory", _rewardCategory);
  f("Scroller", _scroller);
  f("Snap", _snap);
  f("RewardGroupCell", _rewardGroupCell);
  f("RewardClaimedCell", _rewardClaimedCell);
  f("MaxLevelCell", _maxLevelCell);
}

void RewardDelegate::OnAwake() {
  AddContentRaycaster(_scroller->Scroll());
  _scroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return TemplateOf(index); },
      .GetCellsCount = [this] { return PageCount(); },
      .GetCellSize = [this](int) { return GetRect().Size().x; },
  }));
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) Fill(cell);
  }));
}

void RewardDelegate::OnSizeChanged() {
  // Without levels there is no page to return to.
  if (_data.Levels.empty()) return;
  // It may have followed another list there.
  int index = _snap->GetCurrentIndex();
  _scroller->ReloadData();
  _snap->JumpNow(index);
}

void RewardDelegate::SetData(LevelProgressData data) {
  _data = std::move(data);
  _snap->SetCellCount(PageCount());
  _scroller->ReloadData();
}

const api::RewardData& RewardDelegate::RewardOf(int index) const {
  auto& level = _data.Levels.at(size_t(index));
  return _rewardCategory == RewardCategory::Common ? level.CommonRewards : level.GlintraRewards;
}

Ref<ListCellView> RewardDelegate::TemplateOf(int index) const {
  // This has to be asked first: the closing page has no level, and `RewardOf` would throw for it.
  if (index == int(_data.Levels.size())) return _maxLevelCell;
  return RewardOf(index).Status == api::RewardStatus::Claimed ? _rewardClaimedCell
                                                              : Ref<ListCellView>(_rewardGroupCell);
}

void RewardDelegate::Fill(const Ref<ListCellView>& cell) {
  if (auto look = cell->Owner().GetComponent<ServiceLookView>()) look->Show(_data.Category);
  auto group = cell.As<RewardGroupCellView>();
  // Claimed and closing pages take only the look. They get no click handler, so `OnCellClicked`
  // gets no index beyond the levels.
  if (!group) return;
  int index = cell->DataIndex();
  group->Clicked = OnBehalfOf(this, [this, index] { OnCellClicked(index); });
  // Set before the data, which carries it on to the capsules.
  group->HintWanted = _ctx.OnRewardHint;
  group->SetData(RewardOf(index), _data.Levels.at(size_t(index)).Level);
}

void RewardDelegate::OnCellClicked(int index) {
  // Unlike on the track, a tap may claim at once, wherever the page is.
  _snap->JumpTo(index);
  auto& level = _data.Levels.at(size_t(index));
  if (level.Progress >= 1 && RewardOf(index).Status == api::RewardStatus::Available) {
    TryInvoke(_ctx.OnClaimReward, level.Level);
  }
}

}  // namespace legacy
