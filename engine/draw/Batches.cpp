/*
 * Gathers draw items into steps that share their settings. Add copies an item's vertices into
 * world space and hangs it as a piece on a fitting step, or opens a new one; the pieces of a step
 * form a chain of indices into _pieces. Finish then follows each chain and writes the triangles
 * step by step, so it has to come after the last Add. The areas that decide about overlaps rest on
 * the matrix given to Begin.
 */
#include "engine/draw/Batches.h"

namespace engine {

namespace {

// Looking further back costs more than it saves.
constexpr int StepsToLookBack = 16;

// Shape, place and tint are not compared, because Pack works them into the vertices.
bool NeedSameSettings(const DrawItem& a, const DrawItem& b) {
  return a.Surface == b.Surface && a.Overrides == b.Overrides && a.Clip == b.Clip && a.MaskLevel == b.MaskLevel &&
         a.Mask == b.Mask;
}

}  // namespace

// Smoke comes and goes, and should find room when there is more of it than ever before.
Batches::Batches() {
  constexpr size_t Quads = 4096;
  _pieces.reserve(Quads);
  _vertices.reserve(Quads * 4);
  _indices.reserve(Quads * 6);
}

void Batches::Begin(const Mat4& worldToPicture) {
  _worldToPicture = worldToPicture;
  _steps.clear();
  _pieces.clear();
  _vertexCount = 0;
  _indices.clear();
}

void Batches::Add(const DrawItem& item, const TexturePage& page, int layer, bool isSolid) {
  int index = int(_pieces.size());
  _pieces.push_back({.Shape = item.Shape, .FirstVertex = _vertexCount});
  // The piece is already in the list at this point, since FindStepFor looks at the last one.
  Pack(item, layer);

  if (auto* step = FindStepFor(item, page, isSolid)) {
    // Moves the end of the chain and links the old end to the new piece: with LastPiece 3 and
    // index 5, piece 3 gets 5 as its Next.
    _pieces[std::exchange(step->LastPiece, index)].Next = index;
    return;
  }
  _steps.push_back({.Settings = item, .Page = &page, .FirstPiece = index, .LastPiece = index});
}

void Batches::Pack(const DrawItem& item, int layer) {
  auto& vertices = item.Shape->Vertices;
  size_t end = _vertexCount + vertices.size();
  if (_vertices.size() < end) _vertices.resize(std::max(end, _vertices.size() * 2));
  PackedVertex* packed = &_vertices[_vertexCount];
  _vertexCount = int(end);

  const Mat4& place = *item.Place;
  // A factor of 1 becomes 256, so that the shift by 8 below leaves a full 255 as it is; 0.5
  // becomes 128 and turns 255 into 127.
  auto factor = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 256 + 0.5f); };
  glm::uvec4 tint{factor(item.Tint.R), factor(item.Tint.G), factor(item.Tint.B), factor(item.Tint.A)};
  for (auto& vertex : vertices) {
    packed->Position = Vec3(place[0]) * vertex.Position.x + Vec3(place[1]) * vertex.Position.y +
                       Vec3(place[2]) * vertex.Position.z + Vec3(place[3]);
    packed->Tint = ByteColor((glm::uvec4(vertex.Tint) * tint) >> 8u);
    packed->Uv0 = vertex.Uv0;
    packed->Uv1 = vertex.Uv1;
    packed->Layer = float(layer);
    ++packed;
  }
}

BatchStep* Batches::FindStepFor(const DrawItem& item, const TexturePage& page, bool isSolid) {
  int last = int(_steps.size()) - 1;
  // Goes from the newest step backwards. A fitting step is joined even if it overlaps the piece,
  // as the piece is still drawn after it; an overlapping step that doesn't fit ends the search,
  // because the piece must not slip beneath it.
  for (int i = last; i >= 0 && i > last - StepsToLookBack; --i) {
    if (_steps[i].Page == &page && NeedSameSettings(_steps[i].Settings, item)) return &_steps[i];
    if (!isSolid && Covers(_steps[i], _pieces.back())) return nullptr;
  }
  return nullptr;
}

bool Batches::Covers(const BatchStep& step, Piece& piece) {
  FindArea(piece);
  for (int i = step.FirstPiece; i >= 0; i = _pieces[i].Next) {
    Piece& other = _pieces[i];
    FindArea(other);
    // Areas that merely touch count as apart, so neighbours with a common edge can still share
    // steps.
    bool isApart = other.High.x <= piece.Low.x || other.Low.x >= piece.High.x || other.High.y <= piece.Low.y ||
                   other.Low.y >= piece.High.y;
    if (!isApart) return true;
  }
  return false;
}

void Batches::FindArea(Piece& piece) const {
  if (std::exchange(piece.IsAreaKnown, true)) return;
  constexpr float Everywhere = std::numeric_limits<float>::max();
  // Starts inside out, so that the first vertex sets both corners. A shape without vertices stays
  // that way and covers nothing.
  piece.Low = Vec2(Everywhere);
  piece.High = Vec2(-Everywhere);
  for (size_t i = 0; i < piece.Shape->Vertices.size(); ++i) {
    Vec4 seen = _worldToPicture * Vec4(_vertices[piece.FirstVertex + i].Position, 1);
    if (seen.w <= 0) {
      // Partly behind the viewer, it may be anywhere.
      piece.Low = Vec2(-Everywhere);
      piece.High = Vec2(Everywhere);
      return;
    }
    piece.Low = glm::min(piece.Low, Vec2(seen.x, seen.y) / seen.w);
    piece.High = glm::max(piece.High, Vec2(seen.x, seen.y) / seen.w);
  }
}

void Batches::Finish() {
  for (auto& step : _steps) {
    step.FirstIndex = int(_indices.size());
    for (int i = step.FirstPiece; i >= 0; i = _pieces[i].Next) {
      // A shape counts its vertices from 0: its index 2 becomes 10 when its first vertex is at 8.
      for (auto index : _pieces[i].Shape->Indices) _indices.push_back(_pieces[i].FirstVertex + index);
    }
    step.IndexCount = int(_indices.size()) - step.FirstIndex;
  }
}

}  // namespace engine
