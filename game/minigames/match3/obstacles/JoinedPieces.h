#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/levels/CellMap.h"

namespace match3 {

// Draws something that lies on cells as one body: a piece on each cell, others across the edges between two of them,
// and in the corners where three or four meet.
class JoinedPieces {
 public:
  struct Look {
    // Nothing is drawn without one.
    Ref<SceneObject> Template;
    float Degrees = 0;

    bool operator==(const Look&) const = default;
  };

  struct Looks {
    Look Cell;
    // Between a cell and the one above it, and the one beside it.
    Look Above, Beside;
    // Amid four cells; and amid three, by the one that is missing: upper right, upper left, lower left, lower right.
    Look Corner;
    std::array<Look, 4> Nooks;
  };

  JoinedPieces(IntVec2 boardSize, Ref<EffectPool> pool, Looks looks)
      : _pool(std::move(pool)), _looks(std::move(looks)), _places(2 * boardSize - 1) {}

  void SetCovered(IntVec2 coord, bool isCovered);

 private:
  // They are half a cell apart: the even ones are cells, the others lie between them.
  struct Place {
    bool IsCovered = false;
    Look Shown;
    Ref<SceneObject> Piece;
  };

  Look LookAt(IntVec2 place) const;
  Look CornerLookAt(IntVec2 place) const;
  void Redraw(IntVec2 place);

  Ref<EffectPool> _pool;
  Looks _looks;
  CellMap<Place> _places;
};

}  // namespace match3
