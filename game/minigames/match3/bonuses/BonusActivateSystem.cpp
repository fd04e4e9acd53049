/*
 * Translates the general mark on a chip into an order for its kind: a direct call for bombs, a
 * further mark on the same chip for rockets, cubes and airplanes. Run puts BonusActivated on
 * first, which takes the chip out of the _new filter, so it is handed on just once.
 */
#include "game/minigames/match3/bonuses/BonusActivateSystem.h"

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

void BonusActivateSystem::Run() {
  for (auto chip : _new) {
    _world.AddComp(chip, BonusActivated());
    Activate(chip, _world.GetComp<BonusActivateMark>(chip));
  }
  // Set on each run, also without new bonuses, so that the number falls again as chips go.
  _channels.ActivatedBonuses->Set(_activated.Count());
}

void BonusActivateSystem::Activate(EcsEntity chip, const BonusActivateMark& mark) {
  // It may have gone on by a cell since it was marked.
  Cell* cell = _board.CellOf(chip);
  IntVec2 position = cell ? cell->Position : mark.Position;
  // Fast halves the fuse that FuseOf gives for bombs and rockets.
  auto type = mark.FromBoosterOrBonus ? BonusActivateType::Fast : BonusActivateType::Normal;
  if (BonusUtils::IsBomb(mark.TypeId)) _bombs->AddBomb(position, false, type, chip);
  if (BonusUtils::IsRocket(mark.TypeId)) _world.AddComp(chip, RocketOf(mark.TypeId, position, type));
  if (BonusUtils::IsCube(mark.TypeId))
    _world.AddComp(chip, BonusCubeActivateMark{.Position = position, .TargetId = mark.FromTypeId});
  if (BonusUtils::IsAirplane(mark.TypeId)) _world.AddComp(chip, AirplaneActivateMark{.Position = position});
}

}  // namespace match3
