#pragma once

#include "engine/models/ModelData.h"

namespace engine {

// Triangles of models on the graphics card.
class MeshBuffers {
 public:
  // A stretch of the mesh's indices.
  struct Range {
    int First = 0, Count = 0;
  };

  MeshBuffers();
  ~MeshBuffers();

  // False before it was filled, and after the graphics context has ended.
  bool IsOnCard() const;
  Range Whole() const { return {0, _indexCount}; }
  // Whether any of it is ground, on which shadows and lamps' light fall.
  bool HasGround() const { return _hasGround; }

  enum class Stay { Long, OnePicture };
  void Fill(const ModelMesh& mesh, Stay stay = Stay::Long);
  // With the program in use.
  void Draw(Range range, int copies) const;

 private:
  struct OnCard;

  std::unique_ptr<OnCard> _onCard;
  int _indexCount = 0;
  bool _hasGround = false;
};

// Adds a mesh at a place to another, all as one part.
void AppendMesh(ModelMesh& whole, const ModelMesh& mesh, const Mat4& place);

}  // namespace engine
