/*
 * Keeps the two scrollbars in step with the content and shares out the room between them and the
 * window. A bar that is moved scrolls the content through the subscription that SetBar makes, and
 * UpdateBars sends the content's position back to it. Arrange fits the window in the pass for x
 * and the bars in the pass for y, both by the areas that UpdateAreas measures.
 */
#include "engine/canvas/ScrollRect.h"

#include "engine/scene/SceneObject.h"

// The part of a scroll rect that looks after its scrollbars.
namespace engine {

void ScrollRect::Bar::Fields(engine::Fields& f) {
  f("Scrollbar", Self);
  f("Visibility", Visibility);
  f("Spacing", Spacing);
}

void ScrollRect::SetBar(Axis axis, Bar bar) {
  // Without this, the bar that is replaced would go on scrolling the content.
  if (_barSubscriptions[axis]) _barSubscriptions[axis]->Dispose();
  _bars[axis] = std::move(bar);
  if (!IsRunning()) return;
  if (auto& self = _bars[axis].Self) {
    _barSubscriptions[axis] =
        self->ValueChanged().Subscribe([this, axis](float value) { SetNormalizedPosition(value, axis); });
  }
  RectOf(*this).MarkLayoutDirty();
}

void ScrollRect::UpdateBars(Vec2 offset) {
  for (Axis axis : {AxisX, AxisY}) {
    auto& bar = _bars[axis].Self;
    if (!bar) continue;
    float content = _areas.Content.Size[axis];
    // Pulling the content beyond an end shortens the handle: 500 of 1,000 points in view give 0.5,
    // and an offset of 100 leaves 0.4.
    bar->SetSize(content > 0 ? (_areas.View.Size[axis] - std::abs(offset[axis])) / content : 1);
    bar->SetValue(NormalizedPosition(axis));
  }
}

bool ScrollRect::NeedsScrolling(Axis axis) const { return _areas.Content.Size[axis] > _areas.View.Size[axis] + 0.01f; }

void ScrollRect::ShowBars() {
  for (Axis axis : {AxisY, AxisX}) {
    auto& [bar, visibility, spacing] = _bars[axis];
    if (!bar) continue;
    bar->Owner().SetActive(visibility == ScrollbarVisibility::Permanent ? Scrolls(axis) : NeedsScrolling(axis));
  }
}

// Only when the window and the bars lie side by side in this object can one make room for the other.
bool ScrollRect::Expands(Axis axis) const {
  auto& own = GetTransform();
  if (ViewRect().Parent() != &own) return false;
  for (auto& bar : _bars) {
    if (bar.Self && bar.Self->GetTransform().Parent() != &own) return false;
  }
  return _bars[axis].Self && _bars[axis].Visibility == ScrollbarVisibility::AutoHideAndExpandViewport;
}

// Reads the bar without a check, so callers ask Expands first.
float ScrollRect::RoomOf(Axis axis) const {
  return RectOf(*_bars[axis].Self).Size()[Across(axis)] + _bars[axis].Spacing;
}

void ScrollRect::Arrange(Axis axis) {
  axis == AxisX ? FitViewport() : FitBars();
  UpdateAreas();
}

void ScrollRect::FitViewport() {
  if (!Expands(AxisX) && !Expands(AxisY)) return;
  auto& view = ViewRect();
  // Starts from the full window, so that room made earlier doesn't count when the need is measured
  // again.
  view.FillParent();
  auto rebuild = [this] {
    if (Content) Content->RebuildLayout();
    UpdateAreas();
  };
  auto makeRoomFor = [&](Axis axis) {
    if (!Expands(axis) || !NeedsScrolling(axis)) return;
    Vec2 sizeDelta = view.SizeDelta();
    sizeDelta[Across(axis)] = -RoomOf(axis);
    view.SetSizeDelta(sizeDelta);
    rebuild();
  };
  rebuild();
  makeRoomFor(AxisY);
  makeRoomFor(AxisX);
  // The horizontal bar may be what makes vertical scrolling necessary.
  if (view.SizeDelta().x == 0 && view.SizeDelta().y < 0) makeRoomFor(AxisY);
}

void ScrollRect::FitBars() {
  for (Axis axis : {AxisX, AxisY}) {
    auto& bar = _bars[axis].Self;
    Axis other = Across(axis);
    if (!bar || !Expands(other)) continue;
    auto& rect = RectOf(*bar);
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax(), sizeDelta = rect.SizeDelta();
    min[axis] = 0;
    max[axis] = 1;
    // Stops short of the other bar only while that one is needed; otherwise it takes the whole
    // length.
    sizeDelta[axis] = NeedsScrolling(other) ? -RoomOf(other) : 0;
    rect.SetAnchors(min, max);
    rect.SetAnchoredPosition(axis, 0);
    rect.SetSizeDelta(sizeDelta);
  }
}

}  // namespace engine
