/*
 * Turns channel events into hits on cells, and holds the chips in a rocket's way until it gets to
 * them. A start event holds a chip and notes it under its cell. The affected event for that cell
 * hits it first and then releases the noted chip, while the eraser's event only hits.
 */
#include "game/minigames/match3/bonuses/SweepToChipSystem.h"

#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

SweepToChipSystem::SweepToChipSystem(const LevelCtx& level) : BoardSystem(level) {
  AddTo(this, _channels.RocketStartAffect->Subscribe([this](IntVec2 coord) { HoldAt(coord); }));
  AddTo(this, _channels.RocketAffected->Subscribe([this](const Ref<RocketAffectProcess>& sweep) {
    _level.Hits->HitCell(sweep->Coord);
    ReleaseAt(sweep->Coord);
  }));
  AddTo(this, _channels.EraserAffectedCell->Subscribe([this](IntVec2 coord) { _level.Hits->HitCell(coord); }));
}

void SweepToChipSystem::HoldAt(IntVec2 coord) {
  auto chip = _grid.ChipAt(coord);
  if (_board.IsCellBlocked(coord) || BonusUtils::IsSturdy(_board.TypeIdOf(chip))) return;
  // Only a granted hold is noted, so ReleaseAt never gives back one that was refused here.
  if (_level.Holding->Hold(chip)) _waiting.push_back({coord, chip});
}

// The chip that waited there may have been taken elsewhere by a swap, or been covered meanwhile.
void SweepToChipSystem::ReleaseAt(IntVec2 coord) {
  auto waiting = std::ranges::find(_waiting, coord, &Waiting::Coord);
  if (waiting == _waiting.end()) return;
  _level.Holding->Release(waiting->Chip);
  _waiting.erase(waiting);
}

}  // namespace match3
