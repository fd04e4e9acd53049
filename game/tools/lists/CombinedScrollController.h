#pragma once

#include "engine/canvas/ListScroller.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class Paginator;
class PaginatorScrollerDelegate;
}  // namespace ui::zorvik

namespace tools {

// One text of the list below.
class MainCell final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void SetData(const std::string& text);

 private:
  Ref<Text> _label;
};

// A hundred texts, cut into pages of five. The lists that go along with it tell how each page stands.
class CombinedScrollController final : public Component, public IListDelegate {
 public:
  float CellSize = 46;
  int Spacing = 21;
  // Also the gap before each page.
  int Padding = 31;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;

  int GetNumberOfCells(ListScroller&) override { return int(_data.size()); }
  float GetCellViewSize(ListScroller&, int dataIndex) override;
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  Ref<ui::zorvik::Paginator> _paginator;
  Ref<ListScroller> _mainScroller;
  std::vector<Ref<ui::zorvik::PaginatorScrollerDelegate>> _paginatorScrollerDelegates;
  Ref<MainCell> _cellPrototype;
  std::vector<std::string> _data;
};

}  // namespace tools
