/*
 * Keeps a second list in step with a paginator's list, with one cell for each page. SetData
 * subscribes to the pages and ReloadData sizes and rebuilds the cells. After that each notice from
 * a page goes through OnPageChanged, which picks the leading page, to FollowPage, which turns that
 * page's nearness into a scroll position.
 */
#include "game/ui/zorvik/scroll/PaginatorScrollerDelegate.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/core/invoke/AsDisposable.h"
#include "game/core/scroll/CellPlaces.h"
#include "game/ui/zorvik/scroll/Paginator.h"
#include "game/ui/zorvik/scroll/PaginatorCell.h"

namespace ui::zorvik {

COMPONENT(PaginatorScrollerDelegate)

void PaginatorScrollerDelegate::Fields(engine::Fields& f) {
  f("Scroller", _scroller);
  f("Paginator", _paginator);
  f("CellPrototype", _cellPrototype);
  f("AddDataToPaginator", _addDataToPaginator);
  f("CellSize", CellSize);
}

void PaginatorScrollerDelegate::Initialise() {
  // Runs once, from OnStart or from the first ReloadData, whichever comes first.
  if (!std::exchange(_isInitialised, true)) _scroller->SetDelegate(this);
}

void PaginatorScrollerDelegate::SetData(std::vector<Ref<PaginatorData>> data) {
  // The old pages must leave the paginator while _data still holds them.
  if (_addDataToPaginator) _paginator->RemoveElements(_data);
  _data = std::move(data);
  // With no leader, the first shown page below takes the lead.
  _currentPage = nullptr;

  std::vector<Ref<IDisposable>> following;
  for (auto& page : _data) {
    following.push_back(page->Changed().Subscribe([this](auto& changed) { OnPageChanged(changed); }));
    if (page->IsShown()) OnPageChanged(page);
  }
  _following->Set(AsDisposable([following] { DisposeLastFirst(following); }));
  if (_addDataToPaginator) _paginator->AddElements(_data);
  ReloadData();
}

void PaginatorScrollerDelegate::ReloadData() {
  Initialise();
  auto& led = *_paginator->GetScroller();
  // Must be known before the reload, which asks for cell sizes. A window of 320 with 10 and 110 of
  // padding gives 200.
  _cellSize = CellSize >= 0 ? CellSize : led.ViewportSize() - led.Padding.Along(led.Direction);
  _scroller->ReloadData();
  // At its start it would show another page than the list that it follows, until that is moved.
  FollowPage();
}

Ref<ListCellView> PaginatorScrollerDelegate::GetCellView(ListScroller& list, int dataIndex) {
  auto cell = list.GetCellView(_cellPrototype);
  cell->Owner().SetName(fmt::format("Paginator cell {}", dataIndex));
  cell->SetData(_data.at(size_t(dataIndex)));
  return cell;
}

void PaginatorScrollerDelegate::OnPageChanged(const Ref<PaginatorData>& page) {
  // One that a jump has taken out of the window still says how near it was.
  if (!_currentPage || (page->IsShown() && page->PositionFactor() > 0.5f)) _currentPage = page;
  if (page == _currentPage) FollowPage();
}

void PaginatorScrollerDelegate::FollowPage() {
  int page = int(std::ranges::find(_data, _currentPage) - _data.begin());
  int last = int(_data.size()) - 1;
  // A leader that isn't in the data is found at the end, so it stops here, as does empty data.
  if (!_currentPage || page > last) return;
  if (last == 0) return _scroller->SetScrollPosition(0);
  // The one from which the other list comes, or to which it goes.
  int neighbour = page == 0 || (page < last && !_currentPage->Direction()) ? page + 1 : page - 1;
  // Measured from the first cell, so that whatever lies before it drops out.
  auto placeOf = [this](int index) { return StartOf(*_scroller, index) - StartOf(*_scroller, 0); };
  float factor = std::clamp(_currentPage->PositionFactor(), 0.0f, 1.0f);
  // At factor 0.5, page 0 with cells 200 apart puts the list at 100.
  _scroller->SetScrollPosition(std::lerp(placeOf(neighbour), placeOf(page), factor));
}

}  // namespace ui::zorvik
