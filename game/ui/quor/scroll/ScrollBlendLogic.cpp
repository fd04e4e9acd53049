/*
 * Writes the blend of a plain list whenever it scrolls, its count changes or somebody asks for it.
 * All three ways lead through Update, and the subscriptions end with this object.
 */
#include "game/ui/quor/scroll/ScrollBlendLogic.h"

#include "game/core/scroll/CellBlend.h"

namespace ui::quor {

ScrollBlendLogic::ScrollBlendLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ListScroller->Scrolled().Subscribe([this] { Update(false); }));
  AddTo(this, _ctx.CellCount->Subscribe([this] { Update(true); }));
  if (_ctx.ForceUpdate) AddTo(this, _ctx.ForceUpdate->Subscribe([this] { Update(true); }));
}

void ScrollBlendLogic::Update(bool isForced) {
  auto& list = *_ctx.ListScroller;
  // An empty list has no neighbours to tell of, so the last blend stays.
  if (list.NumberOfCells() == 0) return;
  auto [value, left, right] = BlendOfPages(list);
  ScrollBlend blend{.Value = value, .LeftIndex = left, .RightIndex = right};
  // Set is for real news; the forced way tells followers even a blend that is the same as before.
  isForced ? _ctx.Blend->SetAndNotify(blend) : _ctx.Blend->Set(blend);
}

}  // namespace ui::quor
