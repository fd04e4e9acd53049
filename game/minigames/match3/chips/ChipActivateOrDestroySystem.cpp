/*
 * Turns a hit into the mark that says what becomes of the chip. The filter leaves out chips that
 * already carry either mark, so a second hit doesn't mark them again.
 */
#include "game/minigames/match3/chips/ChipActivateOrDestroySystem.h"

namespace match3 {

void ChipActivateOrDestroySystem::Run() {
  for (auto chip : _hit) {
    auto& hit = _world.GetComp<ChipActivateOrDestroyMark>(chip);
    std::string id(_board.TypeIdOf(chip));
    if (_board.IsActivatable(chip)) {
      _world.AddComp(
          chip, BonusActivateMark{.Position = hit.Coord, .TypeId = id, .FromBoosterOrBonus = hit.FromBoosterOrBonus});
    } else {
      _world.AddComp(chip, ChipDestroyMark{hit.DestroyTime});
    }
  }
}

}  // namespace match3
