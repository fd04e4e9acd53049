#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/SerialDisposable.h"

namespace ui::zorvik {

class Paginator;
class PaginatorCell;
class PaginatorData;

// Fills a list with one cell for each page of another list, and lets it go along with that one.
class PaginatorScrollerDelegate final : public Component, public IListDelegate {
 public:
  // Along the list. Below 0, a cell fills the window of the other list inside its padding.
  float CellSize = -1;

  void Fields(engine::Fields& f) override;
  void OnStart() override { Initialise(); }

  const std::vector<Ref<PaginatorData>>& Data() const { return _data; }
  void SetData(std::vector<Ref<PaginatorData>> data);
  void ReloadData();

  const Ref<ListScroller>& Scroller() const { return _scroller; }

  int GetNumberOfCells(ListScroller&) override { return int(_data.size()); }
  float GetCellViewSize(ListScroller&, int) override { return _cellSize; }
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  void Initialise();
  // The page at the snap point leads the list, until another one has come nearer.
  void OnPageChanged(const Ref<PaginatorData>& page);
  void FollowPage();

  Ref<ListScroller> _scroller;
  Ref<Paginator> _paginator;
  Ref<PaginatorCell> _cellPrototype;
  // Whether it also adds its pages to the paginator, which otherwise has them from somebody else.
  bool _addDataToPaginator = false;

  std::vector<Ref<PaginatorData>> _data;
  Ref<SerialDisposable> _following = AddTo(this, New<SerialDisposable>());
  Ref<PaginatorData> _currentPage;
  float _cellSize = 0;
  bool _isInitialised = false;
};

}  // namespace ui::zorvik
