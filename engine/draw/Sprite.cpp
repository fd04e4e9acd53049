#include "engine/draw/Sprite.h"

namespace engine {

Sprite::Sprite(Ref<Texture> texture, Layout layout, std::string name)
    : _name(std::move(name)), _texture(std::move(texture)), _layout(layout) {
  Vec2 size = _texture->Size();
  Rect& area = _layout.Area;
  if (area.Size == Vec2(0)) area = {{0, 0}, size};
  const Margins& border = _layout.Border;
  Vec2 lower{border.Left, border.Bottom}, upper{border.Right, border.Top};
  _outerUv = {area.Min / size, area.Size / size};
  _innerUv = {(area.Min + lower) / size, (area.Size - lower - upper) / size};
  _shape.AddRect(Bounds(), _outerUv);
}

Rect Sprite::Bounds() const { return {-Pivot() / PixelsPerUnit(), Area().Size / PixelsPerUnit()}; }

}  // namespace engine
