/*
 * Works out, once and for all in the constructor, the texture coordinates, the bounds and the
 * rectangle of a sprite from its layout in pixels. `OfThing` finds such a layout in the pixels
 * themselves and then goes through the same constructor.
 */
#include "engine/draw/Sprite.h"

#include "engine/data/Fields.h"

namespace engine {

void Margins::Fields(engine::Fields& f) {
  f("Left", Left);
  f("Bottom", Bottom);
  f("Right", Right);
  f("Top", Top);
}

void Sprite::Layout::Fields(engine::Fields& f) {
  f("Area", Area);
  f("Pivot", Pivot);
  f("PixelsPerUnit", PixelsPerUnit);
  f("Border", Border);
  f("Padding", Padding);
}

Sprite::Sprite(Ref<Texture> texture, Layout layout, std::string name)
    : _name(std::move(name)), _texture(std::move(texture)), _layout(layout) {
  Vec2 size = _texture->Size();
  Rect& area = _layout.Area;
  // Comes before all that follows, which divides and measures by the final area.
  if (area.Size == Vec2(0)) area = {{0, 0}, size};
  const Margins& border = _layout.Border;
  Vec2 lower{border.Left, border.Bottom}, upper{border.Right, border.Top};
  _outerUv = {area.Min / size, area.Size / size};
  _innerUv = {(area.Min + lower) / size, (area.Size - lower - upper) / size};
  // An area of 200 by 100 pixels with its pivot in the middle, at 100 pixels per unit, starts at
  // (-1, -0.5) and is 2 by 1 units large.
  _bounds = {-Pivot() / PixelsPerUnit(), area.Size / PixelsPerUnit()};
  _shape.AddRect(_bounds, _outerUv);
}

namespace {

// The part of a thing's height, from the ground up, that counts as its foot.
constexpr float FootHeight = 0.12f;

// Answers where the foot begins and ends, counted from the left of the area.
Vec2 FindFoot(const Picture& picture, const Rect& area) {
  constexpr int Solid = 128;
  // Begins the wrong way round, at the right and left edges, so that without any solid pixel `x`
  // stays above `y` and the whole width is taken below.
  Vec2 foot{area.Max().x, area.Min.x};
  // Rounded up, so that low things have a row to look at too: a height of 40 gives 4.8, thus 5
  // rows.
  int end = int(std::ceil(area.Min.y + area.Size.y * FootHeight));
  for (int y = int(area.Min.y); y < end; ++y) {
    for (int x = int(area.Min.x); x < int(area.Max().x); ++x) {
      if (picture.At(x, y).w >= Solid) foot = {std::min(foot.x, float(x)), std::max(foot.y, float(x + 1))};
    }
  }
  return foot.x < foot.y ? foot - area.Min.x : Vec2(0, area.Size.x);
}

}  // namespace

Ref<Sprite> Sprite::OfThing(Picture picture, float pixelsPerUnit, std::string name) {
  Rect area = picture.VisibleArea();
  if (area.Size == Vec2(0)) area = {{0, 0}, picture.Size};
  Vec2 foot = FindFoot(picture, area);
  // The area and the foot are measured before this, as the picture is moved away here. A foot from
  // 10 to 30 in an area 80 wide puts the pivot at 0.25.
  return New<Sprite>(
      New<Texture>(std::move(picture), TextureOptions(), name),
      Layout{.Area = area, .Pivot = {(foot.x + foot.y) / 2 / area.Size.x, 0}, .PixelsPerUnit = pixelsPerUnit}, name);
}

}  // namespace engine
