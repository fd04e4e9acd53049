#pragma once

#include "engine/canvas/Layout.h"
#include "engine/scene/Component.h"

namespace engine {

// Tells the layout above how much room its object gets, in place of what its other components would like.
class LayoutElement final : public Component, public ILayoutElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { RectOf(*this).MarkLayoutDirty(); }
  void OnDisable() override { RectOf(*this).MarkLayoutDirty(); }
  void OnFieldsSet() override { RectOf(*this).MarkLayoutDirty(); }

  // Lets the object stand where it is.
  bool IgnoresLayout() const override { return _ignoresLayout; }
  void SetIgnoresLayout(bool ignores);

  LayoutNeeds Needs(Axis axis) override { return {_min[axis], _preferred[axis], _flexible[axis]}; }
  // Below 0 to leave it to the other components.
  void SetMin(Axis axis, float min) { Change(_min[axis], min); }
  void SetPreferred(Axis axis, float preferred) { Change(_preferred[axis], preferred); }
  void SetFlexible(Axis axis, float flexible) { Change(_flexible[axis], flexible); }

  int LayoutPriority() const override { return 1; }

 private:
  void Change(float& need, float value);

  bool _ignoresLayout = false;
  Vec2 _min{-1, -1}, _preferred{-1, -1}, _flexible{-1, -1};
};

}  // namespace engine
