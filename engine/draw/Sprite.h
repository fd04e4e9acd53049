#pragma once

#include "engine/draw/Texture.h"

namespace engine {

class Fields;

// Distances from the four sides, in texture pixels.
struct Margins {
  float Left = 0, Bottom = 0, Right = 0, Top = 0;

  void Fields(engine::Fields& f);
  bool operator==(const Margins&) const = default;
};

// A part of a texture and how it is laid out: what images and sprite renderers show.
class Sprite final : public Object {
 public:
  struct Layout {
    Rect Area;             // in texture pixels; all of it when it has no size
    Vec2 Pivot{0.5, 0.5};  // as a fraction of the area
    float PixelsPerUnit = 100;
    Margins Border;   // what keeps its size when the sprite is stretched
    Margins Padding;  // transparent margins that were cut off around the area

    void Fields(engine::Fields& f);
  };

  // A picture of a thing: without the transparent margins, and standing on the middle of its foot.
  static Ref<Sprite> OfThing(Picture picture, float pixelsPerUnit, std::string name = "");

  explicit Sprite(Ref<Texture> texture) : Sprite(std::move(texture), Layout()) {}
  Sprite(Ref<Texture> texture, Layout layout, std::string name = "");

  const std::string& Name() const { return _name; }
  const Ref<Texture>& GetTexture() const { return _texture; }
  const Rect& Area() const { return _layout.Area; }
  // In pixels from the lower left of the area.
  Vec2 Pivot() const { return _layout.Pivot * _layout.Area.Size; }
  float PixelsPerUnit() const { return _layout.PixelsPerUnit; }
  const Margins& Border() const { return _layout.Border; }
  const Margins& Padding() const { return _layout.Padding; }

  // The area as a part of the texture, from 0 to 1; and what the border leaves of it.
  const Rect& OuterUv() const { return _outerUv; }
  const Rect& InnerUv() const { return _innerUv; }

  // In world units around the pivot.
  const Rect& Bounds() const { return _bounds; }
  // The sprite as triangles, in world units around the pivot.
  const Geometry& Shape() const { return _shape; }

 private:
  std::string _name;
  Ref<Texture> _texture;
  Layout _layout;
  Rect _outerUv, _innerUv, _bounds;
  Geometry _shape;
};

}  // namespace engine
