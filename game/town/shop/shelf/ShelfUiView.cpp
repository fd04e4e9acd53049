/*
 * Gives a scrolling list its rows and answers the list's questions about them through
 * IListDelegate.
 */
#include "game/town/shop/shelf/ShelfUiView.h"

#include "game/town/shop/shelf/NoticeUiView.h"
#include "game/town/ui/widgets/LoadingSpinner.h"

namespace town::shop {

COMPONENT(ActionButton)
COMPONENT(BaseCellUiView)
COMPONENT(NoticeUiView)
COMPONENT(ShelfUiView)

void ShelfUiView::Fields(engine::Fields& f) {
  f("Scroller", Scroller);
  f("Spinner", Spinner);
}

void ShelfUiView::ShowRows(std::vector<Ref<BaseCellUiView>> rows, float position) {
  // The rows must be in place before the reload, which relies on their number and heights.
  _rows = std::move(rows);
  Scroller->SetDelegate(Ref(this));
  Scroller->ReloadDataAt(position);
}

Ref<ListCellView> ShelfUiView::GetCellView(ListScroller& list, int dataIndex) {
  return list.GetCellView(_rows.at(dataIndex));
}

}  // namespace town::shop
