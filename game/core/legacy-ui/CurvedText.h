#pragma once

#include "engine/math/Curve.h"
#include "engine/text/TextLayout.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace core {

// Bends the text of the same object along a curve, which runs from its left end at 0 to the right one at 1.
class CurvedText final : public UiComponent {
 public:
  Curve VertexCurve{{{0, 0, 0, 0}, {0.25f, 2, 0, 0}, {0.5f, 0, 0, 0}, {0.75f, 2, 0, 0}, {1, 0, 0, 0}}};
  // How many tens of points up a value of 1 is.
  float CurveScale = 1;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Update();
  // Where the corners of a character go.
  std::array<Vec3, 4> Bend(const TextCharacter& character, const Rect& text) const;

  Ref<Text> _text;
  // The text before it was bent, and what it was bent for.
  std::vector<TextCharacter> _flat;
  uint32_t _layoutVersion = 0;
  Curve _bentAlong;
  float _bentBy = 0;
};

}  // namespace core
