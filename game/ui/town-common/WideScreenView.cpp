/*
 * Keeps a second layout for each of several rects and exchanges it with the one the rect has. What
 * is written to a rect comes from `Places`, and what the rect had goes back there, so another
 * exchange restores it.
 */
#include "game/ui/town-common/WideScreenView.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"

namespace ui::town {

COMPONENT(WideScreenView)

void WideScreenView::Place::Fields(engine::Fields& f) {
  f("Thing", Thing);
  f("Anchors", Anchors);
  f("Position", Position);
  f("Size", Size);
  f("Scale", Scale);
}

void WideScreenView::Fields(engine::Fields& f) {
  f("Places", Places);
  f("LeastAspect", LeastAspect);
}

bool WideScreenView::IsScreenWide(float leastAspect) {
  auto& screen = The<Screen>();
  // With a limit of 1.3, a screen 1600 by 1000 is wide, since 1600 is at least 1300; one 1200 by
  // 1000 isn't.
  return float(screen.Width()) >= leastAspect * float(screen.Height());
}

void WideScreenView::Arrange() {
  if (std::exchange(_isWide, IsScreenWide(LeastAspect)) == _isWide) return;
  for (auto& [thing, anchors, position, size, scale] : Places) {
    // The old values are read before the first write, or the new ones would be stored in their
    // place.
    engine::Anchors lastAnchors{thing->AnchorMin(), thing->AnchorMax(), thing->Pivot()};
    Vec2 lastPosition = thing->AnchoredPosition(), lastSize = thing->SizeDelta();
    thing->SetPivot(anchors.Pivot);
    thing->SetAnchors(anchors.Min, anchors.Max);
    thing->SetSizeDelta(size);
    thing->SetAnchoredPosition(position);
    // The scale is a single number, read from x and written to all axes.
    float lastScale = thing->LocalScale().x;
    thing->SetLocalScale(Vec3(scale));
    anchors = lastAnchors;
    position = lastPosition;
    size = lastSize;
    scale = lastScale;
  }
}

}  // namespace ui::town
