#pragma once

#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Whether anything is under way on the board. Between two steps of a cascade there may be one frame in which nothing
// is.
inline bool IsBoardBusy(const LevelCtx& level) {
  auto& channels = *level.Channels;
  for (auto* count : {&channels.ActivatedBonuses, &channels.ActiveAirplane, &channels.ActiveRockets,
                      &channels.ChipsOnMove, &channels.ChipsOnSpawn}) {
    if ((*count)->Value() != 0) return true;
  }
  return !level.SwapTrack->IsIdling() || level.Holding->IsHoldersContains() ||
         !level.Board->World.Filter<ChipDestroyMark>().IsEmpty();
}

}  // namespace match3
