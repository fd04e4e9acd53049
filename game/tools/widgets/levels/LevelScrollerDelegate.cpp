/*
 * Keeps the row of levels, the two lists of rewards and the menu in step. LoadData makes one page
 * object for each level and hands the same objects to the paginator and to the lists. Scrolling
 * and changes then lead to Refresh, which lets the paginator update the pages first, because the
 * menu is set from their nearness.
 */
#include "game/tools/widgets/levels/LevelScrollerDelegate.h"

#include "game/core/scroll/ContentRaycaster.h"
#include "game/tools/widgets/levels/LevelField.h"
#include "game/tools/widgets/levels/RewardMenu.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"
#include "game/ui/zorvik/scroll/Paginator.h"
#include "game/ui/zorvik/scroll/PaginatorScrollerDelegate.h"

namespace tools::widgets {

COMPONENT(LevelScrollerDelegate)

using api::RewardStatus;
using ui::zorvik::PaginatorCell;
using ui::zorvik::PaginatorData;

void LevelScrollerDelegate::Fields(engine::Fields& f) {
  f("Scroller", _scroller);
  f("Paginator", _paginator);
  f("Snap", _snap);
  f("LevelCellView", _levelCellView);
  f("CommonRewards", _commonRewards);
  f("GlintraRewards", _glintraRewards);
  f("RewardMenu", _rewardMenu);
}

void LevelScrollerDelegate::OnStart() {
  AddTo(this, _scroller->Scrolled().Subscribe([this] { Refresh(); }));
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    // The event also comes for cells that aren't active; there is nothing to click on those.
    if (!cell->IsActive()) return;
    auto level = cell.As<PaginatorCell>();
    // Ends when the cell is disabled, so a cell that becomes visible again doesn't answer one
    // click twice.
    level->AddUntilDisabled(
        level->Clicked().Subscribe([this](const Ref<PaginatorCell>& clicked) { _snap->JumpTo(clicked->DataIndex()); }));
  }));
}

float LevelScrollerDelegate::GetCellViewSize(ListScroller&, int) { return RectOf(*_levelCellView).Size().x; }

Ref<ListCellView> LevelScrollerDelegate::GetCellView(ListScroller& list, int dataIndex) {
  auto cell = list.GetCellView(_levelCellView);
  cell->SetData(_data.at(size_t(dataIndex)));
  return cell;
}

void LevelScrollerDelegate::LoadData(const std::vector<api::ProgressData>& levels) {
  // Needs the old pages, so it comes before they are cleared.
  _paginator->RemoveElements(_data);
  _data.clear();
  for (auto& level : levels) _data.push_back(New<LevelPage>(int(_data.size()), level));
  _paginator->AddElements(_data);

  // One page is as wide as the window, so the first and the last level also come to its middle.
  float beside = (_scroller->ViewportSize() - GetCellViewSize(*_scroller, 0)) / 2;
  // In a window 1000 wide with cells of 200, each side gets 400, so the first cell lies from 400
  // to 600.
  _scroller->Padding.Left = _scroller->Padding.Right = int(beside);
  _scroller->SetDelegate(this);
  _scroller->ReloadData();
  core::AddContentRaycaster(_scroller->Scroll());
  std::vector<Ref<PaginatorData>> pages(_data.begin(), _data.end());
  for (auto& rewards : {_commonRewards, _glintraRewards}) {
    rewards->CellSize = _scroller->ViewportSize();
    rewards->SetData(pages);
  }
  if (_data.empty()) return;

  auto isRelevant = [](const Ref<LevelPage>& page) {
    auto& level = page->Level;
    return level.Progress < 1 || level.CommonRewards.Status == RewardStatus::Available ||
           level.GlintraRewards.Status == RewardStatus::Available;
  };
  auto first = std::ranges::find_if(_data, isRelevant);
  // If no level is relevant, the search ends one past the last: with 12 levels that is 12, which
  // is brought back to 11.
  _snap->JumpNow(std::min(int(first - _data.begin()), int(_data.size()) - 1));
  Refresh();
}

void LevelScrollerDelegate::Update(int index, const api::ProgressData& level) {
  auto& page = _data.at(size_t(index));
  // The page object stays the same, so the paginator and the lists go on using it and only the
  // level inside it is new.
  page->Level = level;
  for (auto& list : {_scroller, _commonRewards->Scroller(), _glintraRewards->Scroller()}) {
    // A list may have no cell for this level at the moment, and then there is nothing to fill
    // again.
    if (auto cell = list->CellViewAt(index).As<PaginatorCell>()) cell->SetData(page);
  }
  Refresh();
}

void LevelScrollerDelegate::SetSubscriptionActive(bool isActive) {
  _rewardMenu->SetSubscriptionActive(isActive);
  Refresh();
}

Ref<LevelPage> LevelScrollerDelegate::SelectedLevel() const {
  // Among equals the first one wins, so if all are at 0 this is the first level.
  auto nearest = std::ranges::max_element(_data, {}, [](auto& page) { return page->Nearness(); });
  return nearest == _data.end() ? nullptr : *nearest;
}

void LevelScrollerDelegate::Refresh() {
  constexpr float AtRest = 0.95f;
  _paginator->Refresh();
  auto isNear = [](auto& page) { return page->Nearness() > 0; };
  auto from = std::ranges::find_if(_data, isNear);
  // With no levels, or none near the middle, the menu stays as it was.
  if (from == _data.end()) return;
  auto to = std::find_if(from + 1, _data.end(), isNear);
  if (to == _data.end()) to = from;
  // With the left page at 0.7 and the right one at 0.3, the position is 0.3 on the way from left
  // to right. A page on its own stands at both ends, at 0.
  _rewardMenu->SetPosition(to == from ? 0 : (*to)->Nearness(), (*from)->Level, (*to)->Level);
  auto selected = SelectedLevel();
  // Between two levels neither is near enough, so a press can't claim for one that is just passing
  // by.
  _rewardMenu->SetInteractable(selected->Nearness() > AtRest && selected->IsReached());
}

}  // namespace tools::widgets
