#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/text/TextGeometry.h"

namespace engine {

// The colours of the corners of each character, times that of the text.
struct TextGradient {
  Color TopLeft, TopRight, BottomLeft, BottomRight;

  void Fields(engine::Fields& f);
  bool operator==(const TextGradient&) const = default;
};

// Words on a canvas. They may hold tags; see `RichText`. What a scene says, such as "{@ui_hello}", is shown in the
// selected language; see `StringTables`.
class Text final : public Graphic, public ILayoutElement {
 public:
  Text();

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  void OnEnable() override;
  void OnLocaleSelected();

  const std::string& GetText() const { return _text; }
  // The same with the keys that a scene has written looked up.
  std::string ShownText() const;
  void SetText(std::string_view text);

  float Size() const { return _style.Size; }
  void SetSize(float size);
  FontStyle GetFontStyle() const { return _style.Style; }
  void SetFontStyle(FontStyle style);

  const std::optional<TextGradient>& Gradient() const { return _gradient; }
  void SetGradient(std::optional<TextGradient> gradient) { Change(_gradient, std::move(gradient)); }

  // Nothing gives it a single colour again.
  void SetSplit(std::optional<TextSplit> split) { Change(_split, split); }

  // The size of the text when only its own line breaks count, whatever its rectangle.
  Vec2 PreferredSize();
  // What the lines cover in the rectangle, brought up to date. No text covers nothing.
  Rect Bounds();

  // All characters as they stand now. Who changes them calls `ShowCharacters`. The changes are lost when the text is
  // laid out anew, which `LayoutVersion` tells, and those of colours also when the text gets another one.
  std::vector<TextCharacter>& Characters();
  void ShowCharacters() { MarkVerticesDirty(); }
  uint32_t LayoutVersion();

  void OnPopulateMesh(Geometry& mesh) override;
  LayoutNeeds Needs(Axis axis) override;

 protected:
  Ref<Material> UsualMaterial() const override;

 private:
  void MarkStale();
  // Brings the places and the colours of the characters up to date.
  void LayOut();
  void ChooseLetters();

  std::string _text;
  bool _isFromScene = false;
  TextStyle _style;
  std::optional<TextGradient> _gradient;
  std::optional<TextOutline> _outline;
  std::optional<TextShadow> _shadow;
  std::optional<TextSplit> _split;

  TextLayout _layout;
  bool _areLettersStale = true;
  std::optional<Rect> _area;
  std::array<Color, 4> _paint;
  uint32_t _layoutVersion = 0;
};

}  // namespace engine
