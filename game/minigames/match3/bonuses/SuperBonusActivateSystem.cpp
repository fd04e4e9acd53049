/*
 * Decides what two bonuses that were swapped together do. The order of the branches is the rule: a
 * cube comes before an airplane, that before a rocket, and that before a bomb, so each branch
 * relies on the earlier ones having been ruled out. The outcome is a mark for another system, or a
 * direct call for two bombs.
 */
#include "game/minigames/match3/bonuses/SuperBonusActivateSystem.h"

#include "engine/base/Log.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

void SuperBonusActivateSystem::Run() {
  for (auto event : _pairs) {
    auto pair = _world.PeekComp<SuperBonus>(event);
    if (auto chip = _grid.ChipAt(pair.Coord)) HandleActivateSuperBonus(chip, pair);
  }
}

void SuperBonusActivateSystem::HandleActivateSuperBonus(EcsEntity chip, const SuperBonus& pair) {
  using namespace BonusUtils;
  auto& [at, first, second] = pair;
  auto has = [&](auto isKind) { return isKind(first) || isKind(second); };
  // For two cubes this gives a cube again, by which CubeActivateSystem knows that it is to hit the
  // whole board.
  auto besides = [&](auto isKind) { return isKind(first) ? second : first; };

  if (!IsBonus(first) || !IsBonus(second)) {
    Log::Error("super bonus {}-{} activation is not implemented", first, second);
    _world.AddComp(chip, BonusActivateMark{.Position = at, .FromTypeId = first, .TypeId = second});
  } else if (has(IsCube)) {
    _world.AddComp(chip, BonusCubeActivateMark{.Position = at, .ExtraBonusId = besides(IsCube)});
  } else if (IsAirplane(first) && IsAirplane(second)) {
    _world.AddComp(chip, AirplaneActivateMark{.Position = at, .Count = 3});
  } else if (has(IsAirplane)) {
    _world.AddComp(chip, AirplaneActivateMark{.Position = at, .ExtraBonus = besides(IsAirplane)});
  } else if (has(IsRocket)) {
    FireCross(at, has(IsBomb));
  } else {
    _bombs->AddBomb(at, true, BonusActivateType::Normal, chip);
  }
}

void SuperBonusActivateSystem::FireCross(IntVec2 at, bool isWide) {
  using namespace Directions;
  _world.AddComp(RocketActivateMark{.Position = at, .Vertical = true, .Horizontal = true});
  if (!isWide) return;
  // The neighbours left and right fire upright and those above and below fire level, which widens
  // the cross to three rows and three columns. In the middle of nine by nine that is 27 + 27 - 9 =
  // 45 cells.
  for (IntVec2 side : {Up, Down, Left, Right}) {
    _world.AddComp(RocketActivateMark{.Position = at + side, .Vertical = side.x != 0, .Horizontal = side.y != 0});
  }
}

}  // namespace match3
