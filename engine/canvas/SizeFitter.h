#pragma once

#include "engine/canvas/Layout.h"
#include "engine/scene/Component.h"

namespace engine {

// Makes its object as large as its text, its layout or whatever else it has needs.
class SizeFitter final : public Component, public ILayoutController {
 public:
  enum class Fit { None, Min, Preferred };
  BOOST_DESCRIBE_NESTED_ENUM(Fit, None, Min, Preferred)

  void Fields(engine::Fields& f) override;
  void OnEnable() override { RectOf(*this).MarkLayoutDirty(); }
  void OnDisable() override { RectOf(*this).MarkLayoutDirty(); }
  void OnFieldsSet() override { RectOf(*this).MarkLayoutDirty(); }

  void SetFit(Fit horizontal, Fit vertical);

  void Arrange(Axis axis) override;
  bool ArrangesChildren() const override { return false; }

 private:
  std::array<Fit, 2> _fit{Fit::None, Fit::None};
};

}  // namespace engine
