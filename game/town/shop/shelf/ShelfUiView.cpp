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
  _rows = std::move(rows);
  float length = Scroller->Padding.Along(AxisY);
  for (auto& row : _rows) length += row->Height();
  float way = length - Scroller->ViewportSize();

  Vec2 velocity = Scroller->Scroll().Velocity;
  // In one go, for rows that the list passed on its way would count as seen.
  Scroller->SetDelegate(Ref(this));
  Scroller->ReloadData(way > 0 ? std::clamp(position / way, 0.0f, 1.0f) : 0);
  // A list that was flung flies on.
  Scroller->Scroll().Velocity = velocity;
}

Ref<ListCellView> ShelfUiView::GetCellView(ListScroller& list, int dataIndex) {
  return list.GetCellView(_rows.at(dataIndex));
}

}  // namespace town::shop
