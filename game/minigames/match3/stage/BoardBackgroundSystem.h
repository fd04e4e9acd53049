#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/views/BackgroundPiece.h"

namespace match3 {

// Lays the plate that the chips stand on, with a rim along its edges and holes.
class BoardBackgroundSystem final : public BoardSystem {
 public:
  BoardBackgroundSystem(const LevelCtx& level, Transform& boardParent);

  // Calls add up: a cell that was lit twice goes dark with the second call to do so.
  void SetHighLightStatus(IntVec2 coord, bool isLit);
  // Writes on a cell, while the airplanes' weights are shown.
  void SetDebugText(IntVec2 coord, int number);

 private:
  struct Ground {
    Ref<BackgroundPiece> Piece;
    int Highlights = 0;
    Ref<SceneObject> Label;
  };

  void LayTiles(Transform& root);
  void ShowDebugChanged(bool isOn);

  CellMap<Ground> _grounds{_grid.Size()};
};

}  // namespace match3
