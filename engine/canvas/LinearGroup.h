#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace engine {

// Puts the objects below its own in a row, one after the other.
//
// Each gets the room that it needs, shrinks towards its minimum when there is too little, and takes a share of what is
// left when it is flexible. One that tells no needs keeps the size that it has.
class LinearGroup : public LayoutGroup {
 public:
  void Fields(engine::Fields& f) override;
  void Arrange(Axis axis) override;

  void SetSpacing(float spacing) { Change(_spacing, spacing); }

  // Whether all children share the room that is left, also those that are not flexible.
  void SetExpands(Axis axis, bool expands) { Change(_expands[axis], expands); }

  // Whether a child takes less room when it is scaled down.
  void SetHeedsScale(bool heeds) { Change(_heedsScale, heeds); }

 protected:
  explicit LinearGroup(Axis direction) : _direction(direction) {}

  LayoutNeeds GroupNeeds(Axis axis) override;

 private:
  // Without scale.
  LayoutNeeds NeedsOf(const RectTransform& child, Axis axis) const;
  float ScaleOf(const RectTransform& child, Axis axis) const;
  void ArrangeAlong();
  void ArrangeAcross(Axis axis);
  void Put(RectTransform& child, Axis axis, float start, float room);

  Axis _direction;
  float _spacing = 0;
  // Whether the group gives its children their width or height, or only their places.
  std::array<bool, 2> _controlsSize{true, true};
  std::array<bool, 2> _expands{false, false};
  bool _heedsScale = false;
  // What all children need along the row, the padding included.
  LayoutNeeds _total;
};

class HorizontalGroup : public LinearGroup {
 public:
  HorizontalGroup() : LinearGroup(AxisX) {}
};

class VerticalGroup : public LinearGroup {
 public:
  VerticalGroup() : LinearGroup(AxisY) {}
};

}  // namespace engine
