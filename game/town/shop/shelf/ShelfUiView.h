#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/shop/shelf/BaseCellUiView.h"

namespace town {
class LoadingSpinner;
}

namespace town::shop {

// A sheet with one list of rows, each a copy of some template: the dashboard, or a category.
class ShelfUiView final : public UiComponent, public IListDelegate {
 public:
  Ref<ListScroller> Scroller;
  Ref<LoadingSpinner> Spinner;

  void Fields(engine::Fields& f) override;

  // The list starts over with these templates, scrolled as near to this position as it can be.
  void ShowRows(std::vector<Ref<BaseCellUiView>> rows, float position);

  int GetNumberOfCells(ListScroller&) override { return int(_rows.size()); }
  float GetCellViewSize(ListScroller&, int dataIndex) override { return _rows.at(dataIndex)->Height(); }
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  std::vector<Ref<BaseCellUiView>> _rows;
};

}  // namespace town::shop
