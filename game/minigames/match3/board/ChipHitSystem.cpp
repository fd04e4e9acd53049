/*
 * Marks a chip as hit and holds it in place; destroying it or setting it off is left to whoever
 * reads the mark.
 */
#include "game/minigames/match3/board/ChipHitSystem.h"

#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

bool ChipHitSystem::TryHit(EcsEntity chip, IntVec2 coord, std::optional<double> destroyTime, bool fromBonusOrBooster) {
  auto* variant = _board->VariantOf(chip);
  if (!variant || BonusUtils::IsSturdy(variant->TypeId())) return false;
  _board->World.AddComp(chip, ChipActivateOrDestroyMark{coord, destroyTime, fromBonusOrBooster});
  // The result isn't used: a chip that can't be held still counts as hit.
  _holding->Hold(chip);
  return true;
}

void ChipHitSystem::HitCell(IntVec2 coord) {
  if (!_board->IsCellBlocked(coord)) TryHit(_board->Grid.ChipAt(coord), coord, std::nullopt, true);
}

}  // namespace match3
