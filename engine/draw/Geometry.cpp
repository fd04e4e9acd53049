/*
 * Converts colours between floats and bytes, and gathers triangles as a list of vertices and a
 * list of numbers that point into it. A rectangle becomes a quad and a quad becomes two triangles,
 * so each index passes through `AddTriangle`.
 */
#include "engine/draw/Geometry.h"

namespace engine {

ByteColor ToBytes(Color color) {
  auto toByte = [](float value) { return uint8_t(std::nearbyint(std::clamp(value, 0.0f, 1.0f) * 255)); };
  return {toByte(color.R), toByte(color.G), toByte(color.B), toByte(color.A)};
}

Color FromBytes(ByteColor color) {
  return {float(color.x) / 255, float(color.y) / 255, float(color.z) / 255, float(color.w) / 255};
}

void Geometry::Clear() {
  Vertices.clear();
  Indices.clear();
}

void Geometry::AddTriangle(int a, int b, int c) {
  // Indices have 16 bits, so one shape can address at most 65536 vertices.
  for (int index : {a, b, c}) Indices.push_back(uint16_t(index));
}

void Geometry::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
  int first = int(Vertices.size());
  for (auto* vertex : {&a, &b, &c, &d}) Vertices.push_back(*vertex);
  // In an empty shape these are 0, 1, 2 and then 2, 3, 0: both go round the same way and share the
  // diagonal from a to c.
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first + 2, first + 3, first);
}

void Geometry::AddRect(Rect area, Rect uv, ByteColor tint) {
  auto corner = [&](float x, float y) {
    Vec2 place = area.Min + area.Size * Vec2(x, y), source = uv.Min + uv.Size * Vec2(x, y);
    return Vertex{.Position = Vec3(place, 0), .Tint = tint, .Uv0 = Vec4(source, 0, 0)};
  };
  AddQuad(corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0));
}

}  // namespace engine
