#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/entity/BaseDisposable.h"

namespace ui::quor {
class PopupEntity;
}

namespace tools::widgets {

class ErrandCellView;
class ErrandList;
class ErrandsView;

// Shows the errands of the day in a sheet and ticks off those that are tapped. This is the model for every sheet with a
// list in it; `docs/sheets.md` goes through it.
class ErrandsEntity final : public BaseDisposable, public IListDelegate {
 public:
  struct Ctx {
    Ref<ErrandsView> View;
    Ref<ErrandList> Errands;
    // The player has closed the sheet.
    std::function<void()> Left;
  };

  explicit ErrandsEntity(Ctx ctx);

  void PlayShow(std::function<void()> completed = {});
  void PlayHide(std::function<void()> completed = {});

  int GetNumberOfCells(ListScroller& list) override;
  float GetCellViewSize(ListScroller& list, int dataIndex) override;
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  void Fill(const Ref<ErrandCellView>& cell, int index);

  Ctx _ctx;
  Ref<ui::quor::PopupEntity> _popup;
  std::set<int> _done;
};

}  // namespace tools::widgets
