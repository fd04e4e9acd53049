/*
 * Decides which cells a one-tap booster may hit, and runs its use from the tap through the delay
 * to the effect.
 */
#include "game/minigames/match3/boosters/CellBoosterSystem.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

bool CellBoosterSystem::IsTarget(IntVec2 coord) const {
  auto cell = _grid.CellEntityAt(coord), chip = _grid.ChipAt(coord);
  if (_world.HasComp<CellBlockerStatus, StuccoMark>(cell)) return true;
  if (_tool.CarpetAllow && _world.HasComp<CarpetMark>(cell)) return true;
  return chip && !BonusUtils::IsCanister(_board.TypeIdOf(chip));
}

Task<> CellBoosterSystem::Perform(IntVec2 coord) {
  _level.Effects->Show(_tool.FxTemplate, Vec3(coord, 0))->Play(_tool.Time, _level.Config->Gravity);
  (*_level.Audio.*_tool.PlaySound)();
  LightOnly({coord});
  Spend();
  SetPerforming(true);
  // A Time of 1 with a Share of 0.2 waits 200 ms.
  co_await After(int(1000 * _tool.Time * _tool.Share));
  // Has to come before TryDeactivate, which refuses while the booster is performing.
  SetPerforming(false);
  TryInvoke(_ctx.Use, [&] { Apply(coord); });
  TryDeactivate();
}

}  // namespace match3
