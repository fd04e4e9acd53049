/*
 * Feeds several lists from one set of a hundred texts. The main list asks this delegate for the
 * number, sizes and views of its cells, while the paginator and the accompanying lists share the
 * same page objects. `OnAwake` sets the layout and the delegate; `OnStart` makes the data and
 * reloads the main list last, as its cells are read from `_data`.
 */
#include "game/tools/lists/CombinedScrollController.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/zorvik/scroll/Paginator.h"
#include "game/ui/zorvik/scroll/PaginatorData.h"
#include "game/ui/zorvik/scroll/PaginatorScrollerDelegate.h"

namespace tools {

COMPONENT(MainCell)
COMPONENT(CombinedScrollController)

using ui::zorvik::PaginatorData;

namespace {

constexpr int CellCount = 100, CellsPerPage = 5;

}  // namespace

void MainCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Label", _label);
}

void MainCell::SetData(const std::string& text) {
  if (_label) _label->SetText(text);
}

void CombinedScrollController::Fields(engine::Fields& f) {
  f("Paginator", _paginator);
  f("MainScroller", _mainScroller);
  f("PaginatorScrollerDelegates", _paginatorScrollerDelegates);
  f("CellPrototype", _cellPrototype);
  f("CellSize", CellSize);
  f("Spacing", Spacing);
  f("Padding", Padding);
}

void CombinedScrollController::OnAwake() {
  _mainScroller->Spacing = float(Spacing);
  _mainScroller->Padding = {.Left = Padding, .Right = Padding};
  _mainScroller->SetDelegate(this);
}

void CombinedScrollController::OnStart() {
  std::vector<Ref<PaginatorData>> pages;
  for (int i = 0; i < CellCount; ++i) {
    _data.push_back(fmt::format("Cell ({})", i));
    // Both ends of a range belong to the page: i = 5 gives 5 to 9, and i = 95 gives 95 to 99.
    if (i % CellsPerPage == 0) pages.push_back(New<PaginatorData>(ui::zorvik::DataRange{i, i + CellsPerPage - 1}));
  }
  _paginator->AddElements(pages);
  for (auto& list : _paginatorScrollerDelegates) list->SetData(pages);
  _mainScroller->ReloadData();
}

float CombinedScrollController::GetCellViewSize(ListScroller&, int dataIndex) {
  // The gap before a page is part of its first cell. With a size of 46 and a padding of 31, cell 5
  // measures 77 and cell 4 stays at 46; cell 0 gets no gap.
  bool isAfterGap = dataIndex > 0 && dataIndex % CellsPerPage == 0;
  return isAfterGap ? CellSize + float(Padding) : CellSize;
}

Ref<ListCellView> CombinedScrollController::GetCellView(ListScroller& list, int dataIndex) {
  auto cell = list.GetCellView(_cellPrototype);
  cell->SetData(_data.at(size_t(dataIndex)));
  return cell;
}

}  // namespace tools
