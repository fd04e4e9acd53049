#pragma once

#include "engine/math/Ray.h"
#include "engine/scene/Component.h"

namespace minigames::merge {

// The board in the world. Places on it are told in cells: the middle of the cell (2, 3) is at (2.5, 3.5).
class GridDisplayView final : public Component {
 public:
  // Columns and rows.
  IntVec2 Size{7, 9};
  // Lies on the board with its origin in the lower left corner; a cell is one unit wide along x and one deep along y.
  Ref<Transform> Cells;
  // A finger that points at a thing points at its middle, which is so high above the board.
  float TouchHeight = 0.25f;

  void Fields(engine::Fields& f) override;

  Vec3 PlaceToWorldPos(Vec2 place) const;
  // Also for what lies beside the board.
  Vec2 RayToPlace(Ray ray) const;
};

}  // namespace minigames::merge
