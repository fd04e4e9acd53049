/*
 * Gathers flat pieces in one list of corners for each kind and page, and draws a list with a
 * single call. Clear leaves empty lists behind, which CornersFor finds again or gives to another
 * page of the same kind. QuadBuffers sends the corners anew for each draw but keeps its indices.
 */
#include "engine/models/Quads.h"

#include "engine/draw/CardObject.h"

namespace engine {

std::vector<QuadCorner>& Quads::CornersFor(QuadKind kind, const TexturePage& page) {
  for (auto& list : _lists) {
    if (list.Kind == kind && list.Page == &page) return list.Corners;
  }
  // Pages come and go with scenes, and each would leave its list behind.
  for (auto& list : _lists) {
    if (list.Kind != kind || !list.Corners.empty()) continue;
    list.Page = &page;
    return list.Corners;
  }
  return _lists.emplace_back(List{kind, &page, {}}).Corners;
}

// The span points into the list, so fill it before adding more, which can move the corners.
std::span<QuadCorner, 4> Quads::Add(QuadKind kind, const TexturePage& page) {
  auto& corners = CornersFor(kind, page);
  corners.resize(corners.size() + 4);
  return std::span(corners).last<4>();
}

void Quads::Append(const Quads& others) {
  for (auto& list : others._lists) {
    if (list.Corners.empty()) continue;
    auto& corners = CornersFor(list.Kind, *list.Page);
    corners.insert(corners.end(), list.Corners.begin(), list.Corners.end());
  }
}

void Quads::Clear() {
  for (auto& list : _lists) list.Corners.clear();
}

struct QuadBuffers::OnCard : CardMesh {
  size_t Room = 0;

  OnCard() {
    DescribeInput<QuadCorner>(0, 3, GL_FLOAT, offsetof(QuadCorner, Position));
    DescribeInput<QuadCorner>(1, 2, GL_FLOAT, offsetof(QuadCorner, Facing));
    DescribeInput<QuadCorner>(2, 3, GL_FLOAT, offsetof(QuadCorner, Uv));
    DescribeInput<QuadCorner>(3, 4, GL_UNSIGNED_BYTE, offsetof(QuadCorner, Tint));
  }

  // The triangles are the same for any quads.
  void MakeRoom(size_t quads) {
    if (quads <= Room) return;
    // Grows in powers of two, so 5000 quads make room for 8192 and small changes in number need no
    // new indices.
    Room = std::bit_ceil(std::max<size_t>(quads, 4096));
    std::vector<uint32_t> indices;
    for (uint32_t i = 0; i < Room * 4; i += 4) indices.insert(indices.end(), {i, i + 1, i + 2, i + 2, i + 3, i});
    FillBuffer(GL_ELEMENT_ARRAY_BUFFER, indices, GL_STATIC_DRAW);
  }
};

QuadBuffers::QuadBuffers() = default;
QuadBuffers::~QuadBuffers() = default;

void QuadBuffers::Draw(const Quads::List& list) {
  // A new OnCard starts without Room, so the indices are sent again as well.
  if (!_onCard || !_onCard->Layout.IsThere()) _onCard = std::make_unique<OnCard>();
  size_t count = list.Corners.size() / 4;
  // Has to come before MakeRoom, as OpenGL keeps the index buffer with the vertex array in use.
  _onCard->Use();
  _onCard->MakeRoom(count);
  FillBuffer(GL_ARRAY_BUFFER, list.Corners, GL_STREAM_DRAW);
  glDrawElements(GL_TRIANGLES, GLsizei(count * 6), GL_UNSIGNED_INT, nullptr);
}

}  // namespace engine
