#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/invoke/TryInvoke.h"

namespace ui::town {

// Feeds a list from a few functions.
class SimpleScrollerDelegate final : public Object, public IListDelegate {
 public:
  struct Ctx {
    std::function<Ref<ListCellView>(int dataIndex)> GetCellViewTemplate;
    std::function<int()> GetCellsCount;
    // Along the list.
    std::function<float(int dataIndex)> GetCellSize;
    // Prepares a view before it is placed. May be missing.
    std::function<void(Ref<ListCellView>)> SetupCellView;
  };

  explicit SimpleScrollerDelegate(Ctx ctx) : _ctx(std::move(ctx)) {}

  int GetNumberOfCells(ListScroller&) override { return _ctx.GetCellsCount(); }
  float GetCellViewSize(ListScroller&, int dataIndex) override { return _ctx.GetCellSize(dataIndex); }
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override {
    auto view = list.GetCellView(_ctx.GetCellViewTemplate(dataIndex));
    TryInvoke(_ctx.SetupCellView, view);
    return view;
  }

 private:
  Ctx _ctx;
};

}  // namespace ui::town
