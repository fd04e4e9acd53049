/*
 * Finds the children that a group arranges and works out where its content starts. The list is
 * made anew when the width is asked for and used again for the height, so the width has to come
 * first.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(LayoutGroup)

void Padding::Fields(engine::Fields& f) {
  f("Left", Left);
  f("Right", Right);
  f("Top", Top);
  f("Bottom", Bottom);
}

void LayoutGroup::Fields(engine::Fields& f) {
  f("Padding", _padding);
  f("ChildAlignment", _childAlignment);
}

// A hidden group isn't arranged, so it would hold on to children that are destroyed meanwhile.
void LayoutGroup::OnDisable() {
  _children.clear();
  MarkLayoutDirty();
}

LayoutNeeds LayoutGroup::Needs(Axis axis) {
  if (axis == AxisX) FindChildren();
  return GroupNeeds(axis);
}

void LayoutGroup::FindChildren() {
  auto isKeptOut = [](const RectTransform::LayoutPart& part) {
    // A disabled component has no say in this.
    return part.Element && part.Self->IsEnabled() && part.Element->IgnoresLayout();
  };
  _children.clear();
  auto& rect = RectOf(*this);
  for (int i = 0; i < rect.ChildCount(); ++i) {
    auto* child = dynamic_cast<RectTransform*>(&rect.Child(i));
    if (!child || !child->Owner().IsActive()) continue;
    if (std::ranges::none_of(child->LayoutParts(), isKeptOut)) _children.push_back(child);
  }
}

float LayoutGroup::AlignmentAlong(Axis axis) const {
  Vec2 point = PointOf(_childAlignment);
  // Points count from below but places from the top, so `Top`, with a y of 1, becomes 0.
  return axis == AxisX ? point.x : 1 - point.y;
}

float LayoutGroup::StartOf(Axis axis, float size) const {
  // Negative when the content is too large: centered, 20 units too many stick out by 10 on both
  // sides.
  float surplus = RectOf(*this).Size()[axis] - _padding.Along(axis) - size;
  return _padding.Before(axis) + surplus * AlignmentAlong(axis);
}

}  // namespace engine
