#include "engine/canvas/Image.h"

#include "engine/canvas/ImageMesh.h"
#include "engine/draw/RoundedRect.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

// Sprites are drawn for canvases on which a unit is this many of their pixels.
constexpr float ReferencePixelsPerUnit = 100;

}  // namespace

COMPONENT(Image)

void CardShadow::Fields(engine::Fields& f) {
  f("Color", Ink);
  f("Offset", Offset);
  f("Spread", Spread);
  f("Blur", Blur);
}

void Image::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Sprite", _sprite);
  f("Kind", _kind);
  f("KeepsAspect", _keepsAspect);
  f("UsesSpriteMesh", _usesSpriteMesh);
  f("FillsCenter", _fillsCenter);
  f("PixelsPerUnitMultiplier", _pixelsPerUnitMultiplier);
  f("FillMethod", _fillMethod);
  f("FillAmount", _fillAmount);
  f("FillsBackwards", _fillsBackwards);
  f("CornerRadius", _cornerRadius);
  f("LineWidth", _lineWidth);
  f("LineColor", _lineColor);
  f("Shadows", _shadows);
}

Ref<Texture> Image::MainTexture() const { return GetSprite() ? GetSprite()->GetTexture() : nullptr; }

Ref<Material> Image::UsualMaterial() const {
  return IsCard() ? The<StandardMaterials>().Shape : Graphic::UsualMaterial();
}

void Image::OnPopulateMesh(Geometry& mesh) {
  // It may be there only to be touched.
  if (Alpha() <= 0) return;
  auto tint = ToBytes(GetColor());
  auto& rect = RectOf(*this);
  Rect area = rect.GetRect();
  const Sprite* sprite = GetSprite().Get();
  if (!sprite) return IsCard() ? AddCard(mesh, area) : AddShown(mesh, SpriteCorners(area, nullptr, tint));

  float pixelsPerUnit = sprite->PixelsPerUnit() / ReferencePixelsPerUnit * _pixelsPerUnitMultiplier;
  if (_kind == Kind::Tiled) return AddTiled(mesh, area, *sprite, pixelsPerUnit, tint);
  if (_kind == Kind::Sliced && sprite->Border() != Margins()) {
    return AddSliced(mesh, area, rect.Pivot(), *sprite, pixelsPerUnit, _fillsCenter, tint);
  }
  if (_keepsAspect) area = KeepAspect(area, sprite->Area().Size, rect.Pivot());
  if (IsCard()) return AddCard(mesh, area);
  if (_usesSpriteMesh && _kind == Kind::Simple) return AddSpriteMesh(mesh, area, rect.Pivot(), *sprite, tint);
  AddShown(mesh, SpriteCorners(area, sprite, tint));
}

Rect Image::FilledPart() const {
  Rect part{{0, 0}, {1, 1}};
  if (_kind != Kind::Filled || FillsAround()) return part;
  int axis = _fillMethod == FillMethod::Horizontal ? AxisX : AxisY;
  part.Size[axis] = _fillAmount;
  if (_fillsBackwards) part.Min[axis] = 1 - _fillAmount;
  return part;
}

void Image::AddShown(Geometry& mesh, const std::array<Vertex, 4>& corners) const {
  if (FillsAround()) {
    AddSector(mesh, corners, _fillAmount, !_fillsBackwards);
  } else {
    AddPart(mesh, corners, FilledPart());
  }
}

void Image::AddCard(Geometry& mesh, Rect area) const {
  auto fade = [this](Color color) { return ToBytes(color.WithAlpha(color.A * Alpha())); };
  for (auto& shadow : _shadows) {
    Rect below{area.Min + shadow.Offset - shadow.Spread, area.Size + 2 * shadow.Spread};
    RoundedRect shape{
        .Area = below, .CornerRadius = _cornerRadius + shadow.Spread, .Blur = shadow.Blur, .Tint = fade(shadow.Ink)};
    mesh.AddQuad(shape.Corners());
  }
  if (_fillsCenter) AddInside(mesh, area);
  if (_lineWidth <= 0) return;
  RoundedRect line{.Area = area, .CornerRadius = _cornerRadius, .LineWidth = _lineWidth, .Tint = fade(_lineColor)};
  // Of a ring, the line is what fills.
  _fillsCenter ? mesh.AddQuad(line.Corners()) : AddShown(mesh, line.Corners());
}

void Image::AddInside(Geometry& mesh, Rect area) const {
  // Up to the middle of the line, so that nothing of it shows beside.
  float inset = _lineWidth / 2;
  RoundedRect inside{.Area = {area.Min + inset, area.Size - 2 * inset},
                     .CornerRadius = _cornerRadius - inset,
                     .Picture = GetSprite().Get(),
                     .Tint = ToBytes(GetColor())};
  if (inside.Picture || FillsAround()) return AddShown(mesh, inside.Corners());
  // A bar without a picture is round at both ends, however long it is.
  Rect part = FilledPart();
  // The soft edge of an empty one would show as a hair.
  if (part.Size.x * part.Size.y <= 0) return;
  Rect& bar = inside.Area;
  Vec2 whole = bar.Size;
  bar = {bar.Min + whole * part.Min, whole * part.Size};
  // One that is shorter than its round ends begins as a dot, or it would stick out of the bar that it fills.
  float narrowest = 2 * std::min({inside.CornerRadius, whole.x / 2, whole.y / 2});
  int along = _fillMethod == FillMethod::Horizontal ? AxisX : AxisY, across = 1 - along;
  if (float lacking = _kind == Kind::Filled ? narrowest - bar.Size[along] : 0; lacking > 0) {
    bar.Min[across] += lacking / 2;
    bar.Size[across] -= lacking;
  }
  mesh.AddQuad(inside.Corners());
}

}  // namespace engine
