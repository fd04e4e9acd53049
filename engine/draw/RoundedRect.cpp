/*
 * Turns a rounded rectangle into a quad whose vertices carry the texture place, radius and line
 * width or negative blur in Uv0, and the place from the middle and half the size in Uv1.
 */
#include "engine/draw/RoundedRect.h"

#include "engine/draw/Sprite.h"

namespace engine {

namespace {

// In place of a texture coordinate: there is no picture.
constexpr float NoPicture = -2;

}  // namespace

std::array<Vertex, 4> RoundedRect::Corners() const {
  // The quad reaches past the area, so that the outer half of the soft edge isn't cut off.
  Vec2 half = Area.Size * 0.5f, room = half + std::max(Blur, PixelSize);
  // A 10 by 4 area that asks for a radius of 8 gets 2.
  float radius = std::min({CornerRadius, half.x, half.y});
  Rect uv = Picture ? Picture->OuterUv() : Rect{{NoPicture, 0}, {0, 0}};
  auto corner = [&](float x, float y) {
    Vec2 fromMiddle = Vec2(x, y) * room;
    Vec2 source = uv.Center() + uv.Size * fromMiddle / glm::max(Area.Size, Vec2(1e-6f));
    return Vertex{.Position = Vec3(Area.Center() + fromMiddle, 0),
                  .Tint = Tint,
                  .Uv0 = Vec4(source, radius, Blur > 0 ? -Blur : LineWidth),
                  .Uv1 = Vec4(fromMiddle, half)};
  };
  return {corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)};
}

}  // namespace engine
