/*
 * Takes each change of the carousel's blend to the dots of the groups concerned, which it finds
 * through the cells of the list. A group that is not visible has no cell and is passed over.
 */
#include "game/ui/quor/indicators/IndexersGroupBlendLogic.h"

#include "game/ui/quor/indicators/IndexerGroupView.h"

namespace ui::quor {

IndexersGroupBlendLogic::IndexersGroupBlendLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Blend->Subscribe([this](const ScrollBlend& blend) { Show(blend); }));
}

void IndexersGroupBlendLogic::Show(const ScrollBlend& blend) {
  auto cellOf = [this](int group) { return _ctx.ListScroller->CellViewAt(group).As<IndexerGroupCellView>(); };
  auto left = cellOf(blend.LeftGroupIndex);
  if (blend.LeftGroupIndex == blend.RightGroupIndex) {
    if (!left) return;
    int first = left->FirstDataIndex();
    // Cards are counted through all groups, dots within one: in a group that begins at card 3,
    // cards 3 and 4 are dots 0 and 1.
    left->IndexerGroupView()->SetBlend(blend.LeftIndex - first, blend.RightIndex - first, blend.Value);
    return;
  }
  if (left) left->IndexerGroupView()->SetLastActive();
  if (auto right = cellOf(blend.RightGroupIndex)) right->IndexerGroupView()->SetFirstActive();
}

}  // namespace ui::quor
