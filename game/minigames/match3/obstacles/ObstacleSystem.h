#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

// The base of all that stands in the player's way.
class ObstacleSystem : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

 protected:
  using CellHandler = std::function<void(IntVec2)>;

  // Hears of each cell that a bonus or a booster reaches, be it blocked or not.
  void OnEveryHit(const CellHandler& hit);

  // An effect on a cell, which goes by itself.
  template <class T>
  Ref<T> ShowEffect(const Ref<T>& original, IntVec2 coord) {
    return _level.Effects->Show(original, Vec3(coord, 0));
  }

  // Whether the cell is one of those that a goal of this type wants gone.
  void CountForGoal(const Cell& cell, TaskType type, bool counts);

  const IntVec2 _gravity = _level.Config->Gravity;
};

}  // namespace match3
