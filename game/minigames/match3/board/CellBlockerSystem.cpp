/*
 * Turns each report of an obstacle's remaining layers into flags on the cell's entity, kept apart
 * for holding the chip in place and for keeping it out of matches.
 */
#include "game/minigames/match3/board/CellBlockerSystem.h"

namespace match3 {

CellBlockerSystem::CellBlockerSystem(const LevelCtx& level) : BoardSystem(level) {
  AddTo(this, _channels.BlockersStatusChanged->Subscribe([this](EcsEntity cell, CellBlockerType kind, int layers) {
    SetFlag<CellBlockerStatus>(cell, kind, layers > 0);
    // A web with 2 layers is over its limit of 1 and bars matches; at 1 this flag goes, though the
    // one above stays.
    SetFlag<CombinationBlocker>(cell, kind, layers > LayersToMatchUnder(kind));
  }));
}

template <class Status>
void CellBlockerSystem::SetFlag(EcsEntity cell, CellBlockerType kind, bool isSet) {
  auto* status = _world.TryGetComp<Status>(cell);
  auto flags = WithFlag(status ? status->Flags : CellBlockerType::None, kind, isSet);
  if (flags == CellBlockerType::None) {
    _world.DelComp<Status>(cell);
  } else {
    _world.SetComp(cell, Status{flags});
  }
}

}  // namespace match3
