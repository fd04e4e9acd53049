/*
 * Runs the attack of a cube as a chain of coroutines. DestroyChips picks and holds the targets,
 * then fires rings for two cubes or single arrows for one. Shots are started without being
 * awaited, so several are in the air at once, and the pace of firing doesn't depend on how long
 * they take to land. Holds last until the end of DestroyChips, while the frames in _selectors,
 * shared by all cubes, go cell by cell as shots land.
 */
#include "game/minigames/match3/bonuses/CubeActivateSystem.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/board/ShuffleBy.h"
#include "game/minigames/match3/bonuses/AffectCell.h"
#include "game/minigames/match3/bonuses/TargetFrames.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Consts.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/views/ChipView.h"
#include "game/minigames/match3/views/CubeArrowView.h"
#include "game/minigames/match3/views/CubeFxView.h"

namespace match3 {

// Ring r is the rounded disc of radius r less the disc of radius r - 1, so each offset is in one
// ring only and no gaps are left between rings. Ring 1 is the four direct neighbours; the centre
// is in none.
CubeActivateSystem::Rings CubeActivateSystem::GetPointsInCircleLayers(int radius) {
  // Beyond the radius the height is -1, not 0, so that the point at y = 0 counts as outside the
  // smaller disc and gets into the ring.
  auto heightOf = [](int r, int x) { return std::abs(x) > r ? -1 : int(std::lrint(std::sqrt(r * r - x * x))); };
  Rings rings(radius);
  for (int r = 1; r <= radius; ++r) {
    for (int x = -r; x <= r; ++x) {
      for (int y = -heightOf(r, x); y <= heightOf(r, x); ++y) {
        if (std::abs(y) > heightOf(r - 1, x)) rings[r - 1].emplace_back(x, y);
      }
    }
  }
  return rings;
}

void CubeActivateSystem::Run() {
  for (auto chip : _cubes) {
    // Takes the chip out of the _cubes filter, or each further run would start the attack anew
    // while the first one is still waiting.
    _world.AddComp(chip, CubeActivatedMark());
    _level.Holding->Hold(chip);
    _board.Hide(chip);
    DestroyChips(chip, _world.GetComp<BonusCubeActivateMark>(chip));
  }
}

// The mark is passed by value, because the coroutine goes on after Run has returned, when a
// reference into the component might no longer hold.
Task<> CubeActivateSystem::DestroyChips(EcsEntity chip, BonusCubeActivateMark cube) {
  bool isSuper = BonusUtils::IsCube(cube.ExtraBonusId);
  auto effect = _level.Effects->Take(_view.CubeFx, Vec3(cube.Position, 0));
  effect->AnimateCube(isSuper);
  // Done before the first wait, so the chips are held and framed from the moment the cube starts.
  auto targets = HoldTargets(cube);
  co_await After(_view.TimeBeforeCubeStartDeleteChips);

  if (isSuper) {
    co_await FireRings(cube);
    DestroyCubeWithDelay(chip, _view.TimeBeforeSuperCubeReplaceChip);
  } else {
    co_await FireArrows(cube, targets);
  }
  if (!isSuper || targets.empty()) {
    DestroyCubeWithDelay(chip, _view.CubeFinishFactor);
    effect->PlayDestroy();
  }

  // As long as a ring takes to land, so that with two cubes the last one is due before the targets
  // are let go.
  co_await After(_view.TimeBeforeSuperCubeReplaceChip);
  for (auto& target : targets) {
    if (target.IsHeld) _level.Holding->Release(target.Chip);
  }
  _level.Effects->Release(effect, _view.FxLifeTime);
}

Board::Coords CubeActivateSystem::CellsToAimAt(const BonusCubeActivateMark& cube) {
  if (BonusUtils::IsCube(cube.ExtraBonusId)) return _grid.GetCoords();
  auto id = cube.TargetId.empty() ? GetTargetChipTypeId() : cube.TargetId;
  Board::Coords coords;
  for (Cell* cell : _grid.GetCellsByColumn()) {
    if (cell->ChipEntity && _board.TypeIdOf(cell->ChipEntity) == id) coords.push_back(cell->Position);
  }
  return coords;
}

// The most numerous ordinary kind, one that a goal asks for going first. Without any, whatever else is there.
std::string CubeActivateSystem::GetTargetChipTypeId() {
  std::vector<std::string_view> ids;
  for (Cell* cell : _grid.GetActiveCells()) {
    if (cell->ChipEntity && !_board.IsActivatable(cell->ChipEntity)) ids.push_back(_board.TypeIdOf(cell->ChipEntity));
  }
  if (ids.empty()) return "";
  // The tuple compares from left to right: an ordinary kind beats any other, then a goal beats
  // mere numbers, and only then the count decides. Two chips of a goal's kind win over five of
  // another.
  auto best = std::ranges::max(ids, {}, [&](std::string_view id) {
    return std::tuple(BonusUtils::IsRegular(id), _channels.TargetsIndex.contains(id), std::ranges::count(ids, id));
  });
  // If even the best isn't ordinary, none is, and chance picks. The list has one entry for each
  // chip, so a kind with more chips is likelier.
  return std::string(BonusUtils::IsRegular(best) ? best : ids[_board.Chance.Int(0, int(ids.size()))]);
}

std::vector<CubeActivateSystem::Target> CubeActivateSystem::HoldTargets(const BonusCubeActivateMark& cube) {
  std::vector<Target> targets;
  for (IntVec2 coord : CellsToAimAt(cube)) {
    auto chip = _grid.ChipAt(coord);
    // The cube's own chip is left out, since Run holds it already and DestroyCubeWithDelay ends
    // it.
    if (!chip || coord == cube.Position || _world.HasComp<IndestructibleMark>(chip)) continue;
    targets.push_back({coord, chip, _level.Holding->Hold(chip)});
    // A cell that another cube has framed already keeps that frame and gets no second one.
    auto& frame = _selectors.At(coord);
    if (!frame && !BonusUtils::IsCube(cube.ExtraBonusId)) frame = TargetFrames::Show(_level, coord);
  }
  return targets;
}

Task<> CubeActivateSystem::FireRings(BonusCubeActivateMark cube) {
  _world.AddComp(CameraShakeReq{Consts::Bdyshh, 0.09f, 2.5f});
  // Each ring is copied, because its offsets are moved to the cube's place below, and _rings has
  // to stay relative for the next cube. Coordinates off the board are passed over in AffectCell.
  for (auto ring : _rings) {
    co_await AwaitNextShot();
    for (auto& coord : ring) coord += cube.Position;
    DestroyChipsWithDelay(cube, ring, _view.TimeBeforeSuperCubeReplaceChip);
  }
}

Task<> CubeActivateSystem::FireArrows(BonusCubeActivateMark cube, std::vector<Target> targets) {
  ShuffleBy(_board.Chance, targets);
  for (auto& target : targets) {
    co_await AwaitNextShot();
    // The cell is looked at again, as its chip may have gone since it was chosen. An empty one
    // loses its frame and gets no arrow, though its turn in the firing has passed.
    auto* comp = _world.TryGetComp<ChipRefactorComp>(_grid.ChipAt(target.Coord));
    if (!comp) {
      TryReleaseSelector(target.Coord);
      continue;
    }
    DestroyChipsWithDelay(cube, {target.Coord}, _view.TimeBeforeCubeDeleteChip);
    _level.Effects->Show(_view.CubeArrowDestroyFx, Vec3(cube.Position, 0))->Init(comp->View->GetTransform().Position());
  }
}

Task<> CubeActivateSystem::AwaitNextShot() {
  co_await After(_view.TimeBetweenCubeDeleteChip);
  _level.Audio->Cube();
  TryInvoke(_level.PlayHaptic, HapticType::HEAVY);
}

Task<> CubeActivateSystem::DestroyChipsWithDelay(BonusCubeActivateMark cube, Board::Coords coords, int delay) {
  co_await After(delay);
  for (IntVec2 coord : coords) DestroyChip(cube, coord);
}

Task<> CubeActivateSystem::DestroyCubeWithDelay(EcsEntity chip, int delay) {
  co_await After(delay);
  _world.AddComp(chip, ChipDestroyMark());
}

void CubeActivateSystem::DestroyChip(const BonusCubeActivateMark& cube, IntVec2 coord) {
  using namespace BonusUtils;
  TryReleaseSelector(coord);
  auto& extra = cube.ExtraBonusId;
  bool converts = IsBonus(extra) && !IsCube(extra);
  // A chip that is to be converted isn't hit here, but obstacles on its cell are still told. If
  // they were in the way, no chip comes back and nothing is converted.
  auto chip = AffectCell(*_channels.CubeAffectedCell, cube.Position, coord, _level, !converts);
  if (!chip || !converts || IsCanister(_board.TypeIdOf(chip))) return;
  _world.AddComp(ChipDestroyedGameEvent{.TaskType = TurnInto(extra, chip, coord), .Coord = coord});
}

TaskType CubeActivateSystem::TurnInto(std::string_view bonusId, EcsEntity chip, IntVec2 coord) {
  if (BonusUtils::IsAirplane(bonusId)) {
    _world.AddComp(chip, AirplaneActivateMark{.Position = coord, .NoStartDamage = true});
    // It counts when it takes off.
    return TaskType::None;
  }
  if (BonusUtils::IsBomb(bonusId)) {
    _bombs->AddBomb(coord, false, BonusActivateType::Fast, chip);
    return TaskType::Bomb;
  }
  // Even odds, and exactly one of the two directions is set.
  bool isVertical = _board.Chance.Int(0, 2) == 1;
  _world.AddComp(chip, RocketActivateMark{.Position = coord, .Vertical = isVertical, .Horizontal = !isVertical});
  return isVertical ? TaskType::ColumnRocket : TaskType::RowRocket;
}

void CubeActivateSystem::TryReleaseSelector(IntVec2 coord) {
  // Rings reach past the edge, hence the check before At. The slot is emptied in the same step, so
  // that HoldTargets can put up a new frame there later.
  if (_selectors.Contains(coord)) TargetFrames::Release(_level, std::exchange(_selectors.At(coord), nullptr));
}

}  // namespace match3
