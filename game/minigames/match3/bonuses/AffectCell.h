#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "engine/streams/Command.h"
#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// A bonus from `start` reaches a cell. Obstacles hear of it in any case. Answers with the chip that it gets at, if none
// of them was in the way, and hits that if it is to.
inline EcsEntity AffectCell(Command<IntVec2, IntVec2>& affected, IntVec2 start, IntVec2 coord, const LevelCtx& level,
                            bool hits) {
  if (!level.Board->Grid.GetCell(coord)) return {};
  bool wasBlocked = level.Board->IsCellBlocked(coord);
  affected.ExecuteEach(start, coord);
  if (wasBlocked) return {};
  auto chip = level.Board->Grid.ChipAt(coord);
  if (hits) level.Hits->TryHit(chip, coord, std::nullopt, true);
  return chip;
}

}  // namespace match3
