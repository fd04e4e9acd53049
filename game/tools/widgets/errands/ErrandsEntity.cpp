/*
 * Feeds the errands to a list inside a popup and keeps in memory which ones are ticked off. The
 * list asks this delegate for its cells, and each cell gets a callback that flips its index in
 * `_done` and then fills the same cell again.
 */
#include "game/tools/widgets/errands/ErrandsEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/tools/widgets/errands/Errand.h"
#include "game/tools/widgets/errands/ErrandsView.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace tools::widgets {

using ui::quor::PopupEntity;

ErrandsEntity::ErrandsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _popup = AddTo(this, New<PopupEntity>(_ctx.View->Popup));
  AddTo(this, _popup->Closed().Subscribe([this](PopupEntity::CloseReason reason) {
    // A close that comes from a call is the owner's own doing, so it isn't reported as the player
    // leaving.
    if (reason != PopupEntity::CloseReason::MethodCall) TryInvoke(_ctx.Left);
  }));
  _ctx.View->List->SetDelegate(this);
}

void ErrandsEntity::PlayShow(std::function<void()> completed) {
  _ctx.View->List->ReloadData();
  _popup->PlayShow(std::move(completed));
}

void ErrandsEntity::PlayHide(std::function<void()> completed) { _popup->PlayHide(std::move(completed)); }

int ErrandsEntity::GetNumberOfCells(ListScroller&) { return int(_ctx.Errands->Errands.size()); }

float ErrandsEntity::GetCellViewSize(ListScroller&, int) { return RectOf(*_ctx.View->Cell).Size().y; }

Ref<ListCellView> ErrandsEntity::GetCellView(ListScroller& list, int dataIndex) {
  auto cell = list.GetCellView(_ctx.View->Cell);
  Fill(cell, dataIndex);
  return cell;
}

void ErrandsEntity::Fill(const Ref<ErrandCellView>& cell, int index) {
  cell->Show(_ctx.Errands->Errands[index], _done.contains(index), [this, index, cell = cell.Get()] {
    // erase gives the number removed: 0 for an errand not yet done, which is then added, or 1 for
    // a done one, which stays out.
    if (!_done.erase(index)) _done.insert(index);
    Fill(cell, index);
  });
}

}  // namespace tools::widgets
