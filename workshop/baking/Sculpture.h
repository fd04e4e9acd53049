#pragma once

#include "engine/math/Bounds.h"
#include "engine/math/Color.h"

namespace workshop {

// The painted triangles of a model, each in its place.
struct Sculpture {
  struct Corner {
    engine::Vec3 Position, Normal;
    engine::Color Paint;
    // Its opacity is how strongly it glows.
    engine::Color Glow{0, 0, 0, 0};
    // 0 for what stands still, else the moving piece that it belongs to.
    uint8_t Piece = 0;
    // The ground gets its shade from the shadows that are drawn on it.
    bool IsGround = false;
  };

  struct Face {
    glm::ivec3 Corners;
    // Small things don't darken their neighbours: corners are too far apart for that, and would only get stains.
    bool Occludes = true;
    // Of a shape that people walk on, be it only its side.
    bool IsOfGround = false;
  };

  std::vector<Corner> Corners;
  std::vector<Face> Faces;

  engine::Vec3 PlaceOf(const Face& face, int corner) const { return Corners[face.Corners[corner]].Position; }
  uint8_t PieceOf(const Face& face) const { return Corners[face.Corners.x].Piece; }
  // Outwards, and as long as twice its area.
  engine::Vec3 AreaOf(const Face& face) const;

  // Makes one of corners that are alike, and drops those that no face has and faces that have no area.
  void Tidy();
};

}  // namespace workshop
