/*
 * At the end of a drag, finds the cell at the list's watch point and tweens the list to it.
 */
#include "game/ui/zorvik/scroll/Snapper.h"

#include "engine/scene/Register.h"
#include "game/ui/zorvik/scroll/SpacingCell.h"

namespace ui::zorvik {

COMPONENT(Snapper)

void Snapper::Fields(engine::Fields& f) {
  f("Scroller", _scroller);
  f("SnapTweenType", _snapTweenType);
  f("SnapTweenTime", _snapTweenTime);
  f("IgnoreSpacingCells", _ignoreSpacingCells);
}

void Snapper::OnEndDrag(PointerEvent&) {
  // Without cells there is no index to jump to.
  if (_scroller->NumberOfCells() == 0) return;
  _scroller->JumpTo(FindIndex(), {.Duration = _snapTweenTime, .Ease = _snapTweenType});
}

int Snapper::FindIndex() const {
  auto& list = *_scroller;
  int index = list.IndexAt(list.ScrollPosition() + list.ViewportSize() * std::clamp(list.SnapWatchOffset, 0.0f, 1.0f));
  if (!_ignoreSpacingCells || !list.CellViewAt(index).As<SpacingCell>()) return index;
  // A spacer at the end gives way to the cell before it, and a lone one to itself.
  return index + 1 < list.NumberOfCells() ? index + 1 : std::max(index - 1, 0);
}

}  // namespace ui::zorvik
