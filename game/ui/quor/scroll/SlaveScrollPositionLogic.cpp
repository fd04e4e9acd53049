/*
 * Scrolls a list along with the blend between two groups, at each change of the blend.
 */
#include "game/ui/quor/scroll/SlaveScrollPositionLogic.h"

#include "game/core/scroll/CellPlaces.h"

namespace ui::quor {

SlaveScrollPositionLogic::SlaveScrollPositionLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Blend->Changes().Subscribe([this](const ScrollBlend& blend) { Follow(blend); }));
}

void SlaveScrollPositionLogic::Follow(const ScrollBlend& blend) {
  auto& slave = *_ctx.SlaveScroller;
  float share = std::clamp(_ctx.BlendCurve ? _ctx.BlendCurve->At(blend.Value) : blend.Value, 0.0f, 1.0f);
  float position = std::lerp(StartOf(slave, blend.LeftGroupIndex), StartOf(slave, blend.RightGroupIndex), share);
  // Counted from the first cell's start, so that a blend resting at group 0 scrolls to 0.
  slave.SetScrollPosition(position - StartOf(slave, 0));
}

}  // namespace ui::quor
