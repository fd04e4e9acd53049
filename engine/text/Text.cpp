/*
 * Shows a text on a canvas and works out again just what has changed. New words, sizes and styles
 * mark the letters stale; whoever next asks for measures, characters or the mesh has ChooseLetters
 * hand them to the layout. LayOut then arranges them in the rectangle and paints them. Words from
 * a scene go through the translation, those set by code don't.
 */
#include "engine/text/Text.h"

#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/StringTables.h"

namespace engine {

COMPONENT(Text)

namespace {

// Has all texts ask for their glyphs again when the atlas starts afresh. That is rare, and showing a text is not.
struct AtlasWatch final : Module {
  AtlasWatch() {
    // New vertices are enough: the letters keep their places, and building the mesh looks up their
    // cells in the atlas again.
    The<GlyphAtlas>().Restarted().Add([] {
      for (auto& text : The<World>().FindAll<Text>(World::Including::Inactive)) text->MarkVerticesDirty();
    });
  }
};

}  // namespace

void TextGradient::Fields(engine::Fields& f) {
  f("TopLeft", TopLeft);
  f("TopRight", TopRight);
  f("BottomLeft", BottomLeft);
  f("BottomRight", BottomRight);
}

void TextOutline::Fields(engine::Fields& f) {
  f("Color", Ink);
  f("Width", Width);
}

void TextShadow::Fields(engine::Fields& f) {
  f("Color", Ink);
  f("Offset", Offset);
  f("Blur", Blur);
}

Text::Text() { _style.Font = The<Fonts>().Default(); }

// The split has no name here, so a scene can't set it.
void Text::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Text", _text);
  f("Font", _style.Font);
  f("Size", _style.Size);
  f("Style", _style.Style);
  f("LineHeight", _style.LineHeight);
  f("Align", _style.Align);
  f("Wraps", _style.Wraps);
  f("Overflow", _style.Overflow);
  f("SmallestSize", _style.SmallestSize);
  f("HasTags", _style.HasTags);
  f("Gradient", _gradient);
  f("Outline", _outline);
  f("Shadow", _shadow);
}

void Text::OnFieldsSet() {
  Graphic::OnFieldsSet();
  _isFromScene = true;
  MarkStale();
}

void Text::OnEnable() {
  Graphic::OnEnable();
  The<AtlasWatch>();
}

void Text::OnLocaleSelected() {
  // Words set by code stay as they are when the language changes.
  if (_isFromScene) MarkStale();
}

std::string Text::ShownText() const {
  auto& translate = The<StringTables>().Translate;
  return _isFromScene && translate ? translate(_text) : _text;
}

void Text::SetText(std::string_view text) {
  // A scene's words are taken over even if they are equal, for from now on they must not be
  // translated.
  if (!_isFromScene && _text == text) return;
  _isFromScene = false;
  _text = text;
  MarkStale();
}

void Text::SetSize(float size) {
  if (_style.Size == size) return;
  _style.Size = size;
  MarkStale();
}

void Text::SetFontStyle(FontStyle style) {
  if (_style.Style == style) return;
  _style.Style = style;
  MarkStale();
}

void Text::MarkStale() {
  _areLettersStale = true;
  MarkVerticesDirty();
  MarkLayoutDirty();
}

Vec2 Text::PreferredSize() {
  ChooseLetters();
  return _layout.Measure();
}

LayoutNeeds Text::Needs(Axis axis) {
  if (axis == AxisX) return {.Preferred = PreferredSize().x};
  ChooseLetters();
  // The height follows from the width that the rectangle has now, so widths must be settled before
  // heights are asked for.
  return {.Preferred = _layout.Measure(RectOf(*this).Size().x).y};
}

Rect Text::Bounds() {
  LayOut();
  return _layout.Bounds();
}

std::vector<TextCharacter>& Text::Characters() {
  LayOut();
  return _layout.Characters();
}

uint32_t Text::LayoutVersion() {
  LayOut();
  return _layoutVersion;
}

void Text::ChooseLetters() {
  if (!std::exchange(_areLettersStale, false)) return;
  _isFromScene ? _layout.SetText(ShownText(), _style) : _layout.SetText(_text, _style);
  // Without an area, LayOut arranges the new letters even if the rectangle is the same.
  _area.reset();
}

void Text::LayOut() {
  ChooseLetters();
  Rect area = RectOf(*this).GetRect();
  bool isNew = _area != area;
  if (isNew) {
    _layout.Arrange(area);
    _area = area;
    ++_layoutVersion;
  }

  // In the order of a character's corners: lower left, upper left, upper right, lower right.
  std::array<Color, 4> paint;
  paint.fill(GetColor());
  if (_gradient) {
    paint = {paint[0] * _gradient->BottomLeft, paint[1] * _gradient->TopLeft, paint[2] * _gradient->TopRight,
             paint[3] * _gradient->BottomRight};
  }
  // Letters that were just arranged need painting even if the paint is the same. Otherwise it is
  // skipped, which keeps the colours that someone gave to single characters.
  if (!isNew && _paint == paint) return;
  _layout.Paint(paint);
  _paint = paint;
}

void Text::OnPopulateMesh(Geometry& mesh) {
  if (Alpha() <= 0) return;
  LayOut();
  TextGeometry letters(_layout, mesh);
  // What is added later lies on top. The shadow grows by the outline's width, so that it fits the
  // outlined letters.
  if (_shadow) letters.AddShadow(*_shadow, _outline ? _outline->Width : 0);
  if (_outline) letters.AddOutline(*_outline);
  letters.AddLetters(_split);
}

Ref<Material> Text::UsualMaterial() const { return The<GlyphAtlas>().TextMaterial(); }

}  // namespace engine
