#pragma once

#include "engine/draw/RenderQueue.h"

namespace engine {

class TexturePage;

// A vertex on its way to the graphics card: in world space, and with the layer of its texture's page.
struct PackedVertex {
  Vec3 Position;
  ByteColor Tint;
  Vec4 Uv0, Uv1;
  float Layer;
};

// What is drawn in one go, because it needs the same settings.
struct BatchStep {
  DrawItem Settings;
  const TexturePage* Page;
  int FirstPiece, LastPiece;  // for `Batches`
  int FirstIndex = 0, IndexCount = 0;
};

// Puts things that come in their order into as few steps as it allows.
//
// A thing joins an earlier step when nothing that came since lies over it: then it makes no difference when it is
// drawn. Buttons that each have a shape, a picture and a text thus take three steps, however many they are.
class Batches {
 public:
  Batches();

  // Starts afresh, for a picture seen through this matrix.
  void Begin(const Mat4& worldToPicture);
  // `isSolid` tells that depth sorts it among others of its kind, so that its turn makes no difference.
  void Add(const DrawItem& item, const TexturePage& page, int layer, bool isSolid);
  // Lays out the triangles in the order in which they will be drawn.
  void Finish();

  const std::vector<BatchStep>& Steps() const { return _steps; }
  std::span<const PackedVertex> Vertices() const { return {_vertices.data(), size_t(_vertexCount)}; }
  const std::vector<uint32_t>& Indices() const { return _indices; }

 private:
  // The vertices of one item, linked to the next item of the same step.
  struct Piece {
    const Geometry* Shape;
    int FirstVertex;
    int Next = -1;
    bool IsAreaKnown = false;
    Vec2 Low{0, 0}, High{0, 0};  // around it, as seen
  };

  void Pack(const DrawItem& item, int layer);
  BatchStep* FindStepFor(const DrawItem& item, const TexturePage& page, bool isSolid);
  bool Covers(const BatchStep& step, Piece& piece);
  void FindArea(Piece& piece) const;

  Mat4 _worldToPicture{1};
  std::vector<BatchStep> _steps;
  std::vector<Piece> _pieces;
  std::vector<PackedVertex> _vertices;  // grows only, and is written over for each picture
  int _vertexCount = 0;
  std::vector<uint32_t> _indices;
};

}  // namespace engine
