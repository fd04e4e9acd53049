/*
 * Hands the blend on to the cells whenever it changes, and once more a frame after the list is
 * enabled.
 */
#include "game/unused/ui/ScrollCellBlendLogic.h"

#include "engine/tasks/Waits.h"

namespace ui::town {

ScrollCellBlendLogic::ScrollCellBlendLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Blend->Subscribe([this] { Apply(); }));
  AddTo(this, _ctx.OnScrollEnabled.Subscribe([this] { ApplyInNextFrame(); }));
}

Task<> ScrollCellBlendLogic::ApplyInNextFrame() {
  co_await DelayFrames(1);
  // The object may have been disposed of while the frame passed.
  if (!IsDisposed()) Apply();
}

void ScrollCellBlendLogic::Apply() {
  auto& blend = _ctx.Blend->Value();
  // If both indices name the same cell, the right one's value alone counts.
  if (blend.LeftIndex != blend.RightIndex) _ctx.SetCellBlendValue(blend.LeftIndex, 1 - blend.Value);
  _ctx.SetCellBlendValue(blend.RightIndex, blend.Value);
  _ctx.SetCellBlendValue(blend.RightIndex + 1, 1 - blend.Value);
}

}  // namespace ui::town
