#pragma once

#include "engine/canvas/Layout.h"
#include "engine/scene/Component.h"

namespace engine {

// Free room inside the four sides.
struct Padding {
  int Left = 0, Right = 0, Top = 0, Bottom = 0;

  int Horizontal() const { return Left + Right; }
  int Vertical() const { return Top + Bottom; }
  // Both sides of an axis, and the side on which layouts begin.
  float Along(Axis axis) const { return float(axis == AxisX ? Horizontal() : Vertical()); }
  float Before(Axis axis) const { return float(axis == AxisX ? Left : Top); }

  void Fields(engine::Fields& f);
  bool operator==(const Padding&) const = default;
};

// The base of what arranges the objects below its own. Those that are inactive, or that a component keeps out of it,
// are passed over.
class LayoutGroup : public Component, public ILayoutElement, public ILayoutController {
 public:
  static constexpr bool NeedsRectangle = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { MarkLayoutDirty(); }
  void OnDisable() override;
  void OnFieldsSet() override { MarkLayoutDirty(); }

  const Padding& GetPadding() const { return _padding; }
  void SetPadding(const Padding& padding) { Change(_padding, padding); }

  // Where the children stand when there is more room than they take.
  void SetChildAlignment(Alignment alignment) { Change(_childAlignment, alignment); }

  LayoutNeeds Needs(Axis axis) final;

 protected:
  // The room that the whole group needs, its padding included.
  virtual LayoutNeeds GroupNeeds(Axis axis) = 0;

  // Those that are arranged, in their order.
  const std::vector<Ref<RectTransform>>& Children() const { return _children; }

  // The part of free room that is left before what is aligned, from 0 to 1, and where something of a size begins then.
  float AlignmentAlong(Axis axis) const;
  float StartOf(Axis axis, float size) const;

  void MarkLayoutDirty() { RectOf(*this).MarkLayoutDirty(); }

  template <class T>
  void Change(T& setting, const T& value) {
    if (setting == value) return;
    setting = value;
    if (IsAttached()) MarkLayoutDirty();
  }

 private:
  void FindChildren();

  Padding _padding;
  Alignment _childAlignment = Alignment::TopLeft;
  std::vector<Ref<RectTransform>> _children;
};

}  // namespace engine
