#pragma once

#include "engine/canvas/Image.h"

namespace engine {
class Mesh;
}

namespace core {

// Shows a mesh on a canvas, covered with the sprite of the image and sized by the width of its rectangle. Its triangles
// cover each other in their order, whatever lies in front.
class CanvasMesh final : public Image {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  const Ref<engine::Mesh>& SourceMesh() const { return _sourceMesh; }
  void SetSourceMesh(Ref<engine::Mesh> mesh) { Change(_sourceMesh, std::move(mesh)); }

 private:
  Ref<engine::Mesh> _sourceMesh;
  // First it is turned, by angles in degrees, then it is scaled.
  Vec3 _rotation{0, 0, 0};
  float _yScale = 1;
  float _zScale = 1;
};

}  // namespace core
