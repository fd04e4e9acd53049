/*
 * Counts the holds on a chip in a component that is removed with the last one.
 */
#include "game/minigames/match3/board/HoldSystem.h"

namespace match3 {

bool HoldSystem::Hold(EcsEntity chip) {
  if (!_board->CanHoldChip(chip)) return false;
  // Only the first hold starts from 0; later ones add to the count.
  _board->World.AddComp(chip, Holders());
  ++_board->World.GetComp<Holders>(chip).Count;
  return true;
}

void HoldSystem::Release(EcsEntity chip) {
  auto* holders = _board->World.TryGetComp<Holders>(chip);
  if (holders && --holders->Count < 1) _board->World.DelComp<Holders>(chip);
}

}  // namespace match3
