/*
 * Lays children out in a line along one axis and side by side with the group's edges along the
 * other. Measuring comes first: GroupNeeds adds up the needs along the line and keeps them in
 * _total, from which ArrangeAlong later works out each child's share. Both go through NeedsOf, so
 * they agree on what a child needs.
 */
#include "engine/canvas/LinearGroup.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(LinearGroup)
COMPONENT(HorizontalGroup)
COMPONENT(VerticalGroup)

void LinearGroup::Fields(engine::Fields& f) {
  LayoutGroup::Fields(f);
  f("Spacing", _spacing);
  f("ControlsWidth", _controlsSize[AxisX]);
  f("ControlsHeight", _controlsSize[AxisY]);
  f("ExpandsWidth", _expands[AxisX]);
  f("ExpandsHeight", _expands[AxisY]);
  f("HeedsScale", _heedsScale);
}

float LinearGroup::ScaleOf(const RectTransform& child, Axis axis) const {
  return _heedsScale ? child.LocalScale()[axis] : 1;
}

LayoutNeeds LinearGroup::NeedsOf(const RectTransform& child, Axis axis) const {
  LayoutNeeds needs = child.Needs(axis);
  // A silent child counts with its own size, but when the group expands it starts from 0 and lives
  // on its share.
  bool isSilent = needs == LayoutNeeds() && !_expands[axis];
  if (isSilent || !_controlsSize[axis]) needs.Min = child.Size()[axis];
  needs.Min = std::max(needs.Min, 0.0f);
  // Preferred is never below the minimum, which the interpolation in ArrangeAlong relies on.
  needs.Preferred = std::max(needs.Preferred, needs.Min);
  needs.Flexible = std::max(needs.Flexible, _expands[axis] ? 1.0f : 0.0f);
  return needs;
}

LayoutNeeds LinearGroup::GroupNeeds(Axis axis) {
  bool isAlong = axis == _direction;
  LayoutNeeds all{0, 0, 0};
  for (auto& child : Children()) {
    LayoutNeeds needs = NeedsOf(*child, axis);
    for (auto need : {&LayoutNeeds::Min, &LayoutNeeds::Preferred, &LayoutNeeds::Flexible}) {
      float room = needs.*need * ScaleOf(*child, axis);
      all.*need = isAlong ? all.*need + room : std::max(all.*need, room);
    }
  }
  // The count is unsigned, so without the lower bound of 1 an empty group would wrap around to a
  // huge spacing.
  float between = isAlong ? _spacing * float(std::max<size_t>(Children().size(), 1) - 1) : 0;
  all.Min += GetPadding().Along(axis) + between;
  all.Preferred += GetPadding().Along(axis) + between;
  if (isAlong) _total = all;
  return all;
}

void LinearGroup::Arrange(Axis axis) {
  if (axis == _direction) {
    ArrangeAlong();
  } else {
    ArrangeAcross(axis);
  }
}

void LinearGroup::ArrangeAlong() {
  Axis axis = _direction;
  float size = RectOf(*this).Size()[axis];
  float surplus = size - _total.Preferred;
  float perShare = surplus > 0 && _total.Flexible > 0 ? surplus / _total.Flexible : 0;
  // How far between the least and the preferred size there is room for.
  float between = _total.Preferred - _total.Min;
  // With a minimum of 60 and a preference of 100, a size of 70 gives 0.25, so each child gets a
  // quarter of its way up.
  float comfort = between > 0 ? std::clamp((size - _total.Min) / between, 0.0f, 1.0f) : 1;

  float start = GetPadding().Before(axis);
  // Alignment matters just when no child takes the surplus. The padding comes off because _total
  // includes it.
  if (surplus > 0 && perShare == 0) start = StartOf(axis, _total.Preferred - GetPadding().Along(axis));
  for (auto& child : Children()) {
    LayoutNeeds needs = NeedsOf(*child, axis);
    float room = std::lerp(needs.Min, needs.Preferred, comfort) + needs.Flexible * perShare;
    Put(*child, axis, start, room);
    start += room * ScaleOf(*child, axis) + _spacing;
  }
}

void LinearGroup::ArrangeAcross(Axis axis) {
  float inside = RectOf(*this).Size()[axis] - GetPadding().Along(axis);
  for (auto& child : Children()) {
    LayoutNeeds needs = NeedsOf(*child, axis);
    // The minimum wins even if the child then sticks out.
    float room =
        needs.Flexible > 0 ? std::max(inside, needs.Min) : std::max(needs.Min, std::min(inside, needs.Preferred));
    Put(*child, axis, StartOf(axis, room * ScaleOf(*child, axis)), room);
  }
}

// A child that keeps its size stands in its room as the group is aligned.
void LinearGroup::Put(RectTransform& child, Axis axis, float start, float room) {
  float scale = ScaleOf(child, axis);
  if (_controlsSize[axis]) {
    child.Place(axis, start, room, scale);
    return;
  }
  float size = child.Size()[axis];
  // A child of 40 in a room of 100, centred at half scale, moves by 60 * 0.5 * 0.5 = 15.
  child.Place(axis, start + (room - size) * AlignmentAlong(axis) * scale, size, scale);
}

}  // namespace engine
