/*
 * Lays out a season's targets as cells of equal width in a list and drives a marker along a bar
 * beneath them. `SetData` turns the state into `_places`, which the list reads back through the
 * delegate calls, so they are filled before `ReloadData`. The share from `ShareOfWay` then becomes
 * a length in `Drive`, and the list jumps to the current target. Clicks leave as the index of the
 * cell.
 */
#include "game/legacy/seasons/progress/BlackFridayProgressScrollDelegate.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/seasons/progress/ProgressCells.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

COMPONENT(BlackFridayProgressScrollDelegate)

void BlackFridayProgressScrollDelegate::Fields(engine::Fields& f) {
  f("ScrollList", _scrollList);
  f("EmptyCell", _emptyCell);
  f("ClosedCell", _closedCell);
  f("OpenedCell", _openedCell);
  f("AssetPreviewCell", _assetPreviewCell);
  f("CellSize", _cellSize);
  f("Road", _road);
  f("BarOffset", _barOffset);
  f("ProgressFill", _progressFill);
  f("Trundo", _trundo);
  f("TrundoText", _trundoText);
}

void BlackFridayProgressScrollDelegate::OnAwake() {
  AddContentRaycaster(_scrollList->Scroll());
  _road->SetParent(_scrollList->Scroll().Content.Get(), Transform::Keep::LocalPlace);
  _scrollList->SetDelegate(this);
}

void BlackFridayProgressScrollDelegate::SetData(const minigames::frame::IEventState& state,
                                                const std::map<std::string, std::string>& items) {
  _current = state.CurrentTargetId();
  // The start takes index 0, so with targets numbered from 1 without gaps an index is also a
  // target's number. `GetCellView` and `RefreshPosition` rely on that.
  _places = {{.View = &_emptyCell}};
  for (auto& [id, target] : state.Targets()) {
    int price = target->ProgressTarget();
    // Points decide here, not whether the reward was collected: with target 2 current at a price
    // of 250, 250 points reach it and 249 don't.
    bool isReached = id < _current || (id == _current && state.CurrentProgress() >= price);
    auto* chest = isReached ? &_openedCell : &_closedCell;
    auto item = items.find(std::to_string(id));
    _places.push_back({.View = target->RewardData().IsEmpty() ? &_assetPreviewCell : chest,
                       .Price = price,
                       .Item = item == items.end() ? "" : item->second,
                       .IsReached = isReached});
  }
  _trundoText->SetText(std::to_string(state.CurrentProgress()));
  _scrollList->ReloadData();
  Drive(ShareOfWay(state));
  RefreshPosition();
}

void BlackFridayProgressScrollDelegate::Drive(float share) {
  // From the middle of the first cell to that of the last: four places of 100 make 300, and with
  // an offset of 20 the road starts at 30 and is 340 long. Needs at least one place, or the
  // unsigned subtraction wraps.
  float length = _cellSize * float(_places.size() - 1);
  _road->Place(AxisX, _cellSize / 2 - _barOffset, length + 2 * _barOffset);
  // Whoever has everything is at its very end.
  float place = _barOffset + share * length + (share < 1 ? 0 : _barOffset);
  // On that road a share of 0.5 gives 20 + 150 = 170, and 1 gives all 340. At 0 the fill is empty,
  // but the marker still stands at 20, the middle of the start.
  _progressFill->SetSize(AxisX, share > 0 ? place : 0);
  _trundo->SetAnchoredPosition(AxisX, place);
}

// The next target is near the left, so that the player sees what is still to come.
void BlackFridayProgressScrollDelegate::RefreshPosition() {
  // The size may change before there is any data, hence the check. For target 1 the list goes to
  // the start cell instead.
  if (!_places.empty()) _scrollList->JumpTo(_current > 1 ? _current : 0, {.ScrollerOffset = 0.25f});
}

Ref<ListCellView> BlackFridayProgressScrollDelegate::GetCellView(ListScroller& list, int dataIndex) {
  auto& place = _places.at(size_t(dataIndex));
  auto view = list.GetCellView(*place.View);
  view->SetData(place.Price, place.Item, place.IsReached, [this, dataIndex] { _chestClicked.OnNext(dataIndex); });
  return view;
}

}  // namespace legacy
