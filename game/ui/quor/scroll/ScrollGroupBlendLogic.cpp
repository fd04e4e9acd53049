/*
 * Writes the blend of a grouped carousel as it scrolls, and again on demand. Cells are turned into
 * things and these into groups, so followers never have to know of spacers.
 */
#include "game/ui/quor/scroll/ScrollGroupBlendLogic.h"

#include "game/core/scroll/CellBlend.h"

namespace ui::quor {

ScrollGroupBlendLogic::ScrollGroupBlendLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ListScroller->Scrolled().Subscribe([this] { _ctx.Blend->Set(GetBlend()); }));
  // Scrolled tells nothing until the list moves, so a running list is asked at once.
  if (_ctx.ListScroller->IsRunning()) _ctx.Blend->Set(GetBlend());
  if (_ctx.ForceUpdate) AddTo(this, _ctx.ForceUpdate->Subscribe([this] { _ctx.Blend->SetAndNotify(GetBlend()); }));
}

ScrollBlend ScrollGroupBlendLogic::GetBlend() const {
  auto& master = *_ctx.MasterScroll;
  // These are cells: on the spacer 3 of the cells a b c _ d they are 2 and 4, which become the
  // things 2 and 3.
  auto [value, left, right] = BlendOfGroups(*_ctx.ListScroller, master);
  int leftData = master.CellToDataId(left), rightData = master.CellToDataId(right);
  return {value, leftData, rightData, master.DataIdToGroupId(leftData), master.DataIdToGroupId(rightData)};
}

}  // namespace ui::quor
