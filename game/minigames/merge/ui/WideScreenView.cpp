/*
 * Exchanges the layout of each thing in Places with the one stored there when the screen becomes
 * wide or usual again. A second exchange therefore restores what the first one replaced.
 */
#include "game/minigames/merge/ui/WideScreenView.h"

#include "game/minigames/merge/display/CameraView.h"

namespace minigames::merge {

COMPONENT(WideScreenView)

void WideScreenView::Place::Fields(engine::Fields& f) {
  f("Thing", Thing);
  f("Anchors", Anchors);
  f("Position", Position);
  f("Size", Size);
}

void WideScreenView::Arrange() {
  if (std::exchange(_isWide, CameraView::IsScreenWide()) == _isWide) return;
  for (auto& [thing, anchors, position, size] : Places) {
    engine::Anchors lastAnchors{thing->AnchorMin(), thing->AnchorMax(), thing->Pivot()};
    Vec2 lastPosition = thing->AnchoredPosition(), lastSize = thing->SizeDelta();
    // Size and position are relative to the anchors and the pivot, so those are set first.
    thing->SetPivot(anchors.Pivot);
    thing->SetAnchors(anchors.Min, anchors.Max);
    thing->SetSizeDelta(size);
    thing->SetAnchoredPosition(position);
    // These names refer to the entry in Places itself, which now keeps the layout for the way
    // back.
    anchors = lastAnchors;
    position = lastPosition;
    size = lastSize;
  }
}

}  // namespace minigames::merge
