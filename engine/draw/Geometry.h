#pragma once

#include "engine/math/Color.h"
#include "engine/math/Rect.h"

namespace engine {

// A colour as pictures and vertices hold it.
using ByteColor = glm::u8vec4;

// Clamped, and halves go to the even neighbour.
ByteColor ToBytes(Color color);
Color FromBytes(ByteColor color);

// A corner of a triangle. What the two sets of four numbers mean is up to the shader; the first two are the place in
// the texture, from 0 to 1 and from its lower left.
struct Vertex {
  Vec3 Position{0, 0, 0};
  ByteColor Tint{255, 255, 255, 255};
  Vec4 Uv0{0, 0, 0, 0};
  Vec4 Uv1{0, 0, 0, 0};
};

// Triangles that are ready to be drawn. Whoever shows them keeps them from frame to frame and changes them when there
// is something to change; `Clear` keeps the memory.
struct Geometry {
  std::vector<Vertex> Vertices;
  std::vector<uint16_t> Indices;

  void Clear();
  bool IsEmpty() const { return Indices.empty(); }

  void AddTriangle(int a, int b, int c);
  // Corners in the order lower left, upper left, upper right, lower right.
  void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
  void AddQuad(const std::array<Vertex, 4>& corners) { AddQuad(corners[0], corners[1], corners[2], corners[3]); }
  // An upright rectangle that shows a part of the texture.
  void AddRect(Rect area, Rect uv, ByteColor tint = {255, 255, 255, 255});
};

}  // namespace engine
