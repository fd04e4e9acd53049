/*
 * Turns a rectangle and a sprite into vertices and triangles, appended to whatever the mesh
 * already holds. Quadrangles travel as four corners: lower left, upper left, upper right, lower
 * right. `AddPart` and `AddSector` cut pieces out of such corners by blending positions and
 * texture coordinates alike, so a picture is cut off and not squeezed. Tiles are built from the
 * same two steps, `SpriteCorners` and then `AddPart`.
 */
#include "engine/canvas/ImageMesh.h"

#include "engine/draw/Sprite.h"

namespace engine {

namespace {

// So many tiles fit into one mesh, and no screen needs more.
constexpr float MostTiles = 10'000;

Vertex Mix(const Vertex& a, const Vertex& b, float factor) {
  // The tint is taken from `a` and not blended.
  return {.Position = glm::mix(a.Position, b.Position, factor),
          .Tint = a.Tint,
          .Uv0 = glm::mix(a.Uv0, b.Uv0, factor),
          .Uv1 = glm::mix(a.Uv1, b.Uv1, factor)};
}

Vertex PointIn(const std::array<Vertex, 4>& corners, Vec2 place) {
  auto& [lowerLeft, upperLeft, upperRight, lowerRight] = corners;
  // Goes along the lower and the upper edge first, then from one to the other.
  return Mix(Mix(lowerLeft, lowerRight, place.x), Mix(upperLeft, upperRight, place.x), place.y);
}

// Where a hand that has gone so far round, clockwise from the top, leaves the square from (0, 0) to (1, 1).
Vec2 EdgeAt(float turn) {
  float angle = turn * 2 * std::numbers::pi_v<float>;
  Vec2 direction{std::sin(angle), std::cos(angle)};
  // Dividing by the longer component stretches the direction to the edge of the square: an eighth
  // of a turn gives (1, 1), the upper right corner.
  return Vec2(0.5f) + direction * 0.5f / std::max(std::abs(direction.x), std::abs(direction.y));
}

}  // namespace

Rect KeepAspect(Rect area, Vec2 proportions, Vec2 pivot) {
  if (proportions.x <= 0 || proportions.y <= 0 || area.Size.x <= 0 || area.Size.y <= 0) return area;
  float aspect = proportions.x / proportions.y;
  Vec2 size = area.Size;
  if (aspect > size.x / size.y) {
    size.y = size.x / aspect;
  } else {
    size.x = size.y * aspect;
  }
  // The room left over is shared out by the pivot. Proportions of 100 by 20 in an area of 100 by
  // 60 leave a height of 40, of which a pivot in the middle puts 20 below.
  return {area.Min + (area.Size - size) * pivot, size};
}

std::array<Vertex, 4> SpriteCorners(Rect area, const Sprite* sprite, ByteColor tint) {
  Vec2 from{0, 0}, to{1, 1};
  Rect uv{{0, 0}, {1, 1}};
  if (sprite) {
    // What was cut off around the picture takes its room all the same.
    Vec2 size = glm::max(glm::roundEven(sprite->Area().Size), Vec2(1));
    auto& padding = sprite->Padding();
    from = Vec2(padding.Left, padding.Bottom) / size;
    to = (size - Vec2(padding.Right, padding.Top)) / size;
    uv = sprite->OuterUv();
  }
  auto corner = [&](float x, float y) {
    Vec2 place = glm::mix(from, to, Vec2(x, y)), source = uv.Min + uv.Size * Vec2(x, y);
    return Vertex{.Position = Vec3(area.Min + area.Size * place, 0),
                  .Tint = tint,
                  .Uv0 = Vec4(source, 0, 0),
                  .Uv1 = Vec4(source, 0, 0)};
  };
  return {corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0)};
}

void AddSpriteMesh(Geometry& mesh, Rect area, Vec2 pivot, const Sprite& sprite, ByteColor tint) {
  // Zero when the sprite's pivot and the rectangle's are at the same fraction of their sizes.
  // `area.Min` isn't needed, because the pivot of the rectangle is at (0, 0), and `KeepAspect`
  // leaves it there.
  Vec2 offset = (pivot - sprite.Pivot() / sprite.Area().Size) * area.Size;
  int first = int(mesh.Vertices.size());
  for (auto vertex : sprite.Shape().Vertices) {
    vertex.Position = Vec3(Vec2(vertex.Position) / sprite.Bounds().Size * area.Size - offset, 0);
    vertex.Tint = tint;
    vertex.Uv1 = vertex.Uv0;
    mesh.Vertices.push_back(vertex);
  }
  // The sprite's indices count from its own first vertex, so they are moved past those already in
  // the mesh. They have 16 bits, which limits how many vertices one mesh can address.
  for (auto index : sprite.Shape().Indices) mesh.Indices.push_back(uint16_t(first + index));
}

void AddSliced(Geometry& mesh, Rect area, Vec2 pivot, const Sprite& sprite, float pixelsPerUnit, bool fillsCenter,
               ByteColor tint) {
  Vec2 size = area.Size;
  auto& padding = sprite.Padding();
  auto& border = sprite.Border();
  Vec2 lower = Vec2(border.Left, border.Bottom) / pixelsPerUnit, upper = Vec2(border.Right, border.Top) / pixelsPerUnit;
  for (int axis : {0, 1}) {
    float both = lower[axis] + upper[axis];
    if (both <= size[axis] || both == 0) continue;
    // Borders that don't fit shrink in proportion: two of 100 in a width of 100 become 50 each,
    // and the middle part gets no width.
    lower[axis] *= size[axis] / both;
    upper[axis] *= size[axis] / both;
  }

  // Four cuts for each axis, matched one to one by `sources`. A corner takes its x and its y from
  // different cuts.
  Vec2 places[] = {Vec2(padding.Left, padding.Bottom) / pixelsPerUnit, lower, size - upper,
                   size - Vec2(padding.Right, padding.Top) / pixelsPerUnit};
  Vec2 sources[] = {sprite.OuterUv().Min, sprite.InnerUv().Min, sprite.InnerUv().Max(), sprite.OuterUv().Max()};
  Vec2 span = glm::max(places[3] - places[0], Vec2(1e-6f));
  auto corner = [&](int x, int y) {
    Vec2 place{places[x].x, places[y].y};
    return Vertex{.Position = Vec3(area.Min + place, 0),
                  .Tint = tint,
                  .Uv0 = Vec4(sources[x].x, sources[y].y, 0, 0),
                  .Uv1 = Vec4(pivot + (area.Min + place) / span, 0, 0)};
  };
  for (int x = 0; x < 3; ++x) {
    for (int y = 0; y < 3; ++y) {
      if (x == 1 && y == 1 && !fillsCenter) continue;
      mesh.AddQuad(corner(x, y), corner(x, y + 1), corner(x + 1, y + 1), corner(x + 1, y));
    }
  }
}

void AddTiled(Geometry& mesh, Rect area, const Sprite& sprite, float pixelsPerUnit, ByteColor tint) {
  Vec2 tile = sprite.Area().Size / pixelsPerUnit;
  if (tile.x <= 0 || tile.y <= 0 || area.Size.x <= 0 || area.Size.y <= 0) return;
  Vec2 count = area.Size / tile;
  // Larger tiles are better than none.
  if (float many = (count.x + 1) * (count.y + 1); many > MostTiles) {
    tile *= std::sqrt(many / MostTiles);
    count = area.Size / tile;
  }
  for (int y = 0; float(y) < count.y; ++y) {
    for (int x = 0; float(x) < count.x; ++x) {
      Vec2 start(x, y);
      // With a count of 2.5, the third tile shows only its first half.
      Vec2 part = glm::min(count - start, Vec2(1));
      AddPart(mesh, SpriteCorners({area.Min + start * tile, tile}, &sprite, tint), {{0, 0}, part});
    }
  }
}

void AddPart(Geometry& mesh, const std::array<Vertex, 4>& corners, Rect part) {
  Vec2 from = part.Min, to = part.Max();
  mesh.AddQuad(PointIn(corners, from), PointIn(corners, {from.x, to.y}), PointIn(corners, to),
               PointIn(corners, {to.x, from.y}));
}

void AddSector(Geometry& mesh, const std::array<Vertex, 4>& corners, float amount, bool isClockwise) {
  int center = int(mesh.Vertices.size());
  // The center goes in first, since every triangle of the fan starts from it.
  mesh.Vertices.push_back(PointIn(corners, Vec2(0.5f)));
  auto add = [&](float turn) { mesh.Vertices.push_back(PointIn(corners, EdgeAt(isClockwise ? turn : -turn))); };
  add(0);
  for (float corner : {0.125f, 0.375f, 0.625f, 0.875f}) {
    // Corners of the square that the hand has passed need a point of their own, or the outline
    // would cut across them. A quarter turn gets points at 0, 0.125 and 0.25, which make two
    // triangles.
    if (corner < amount) add(corner);
  }
  add(amount);
  for (int i = center + 1; i + 1 < int(mesh.Vertices.size()); ++i) mesh.AddTriangle(center, i, i + 1);
}

}  // namespace engine
