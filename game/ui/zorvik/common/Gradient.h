#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"

namespace ui::zorvik {

// Two to four colours and where each of them is, between two points: a designer's note for whoever paints it.
class Gradient final : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("ColorCount", _colorCount);
    f("Controls", _controls);
    f("Colors", _colors);
    f("Positions", _positions);
  }

  void OnFieldsSet() override { _colorCount = std::clamp(_colorCount, 2, 4); }

  int ColorCount() const { return _colorCount; }

 private:
  int _colorCount = 2;
  std::vector<Vec3> _controls = std::vector<Vec3>(2);
  std::vector<Color> _colors = std::vector<Color>(4);
  std::vector<float> _positions = std::vector<float>(4);
};

}  // namespace ui::zorvik
