/*
 * Spreads carpet in answer to the level's channels. The handlers for swaps and bonuses work out a
 * pair of cells, from and to, and `EnlargeCarpet` lets the carpet pass if the first is a source
 * and the second is open. A match needs one source among its cells instead. Both ways end in
 * `RollOut` and `Lay`, which mark the cell at once and draw it later.
 */
#include "game/minigames/match3/covers/CarpetSystem.h"

#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/covers/CarpetFxView.h"

namespace match3 {

namespace {

JoinedPieces::Looks LooksOf(const CarpetConfig& config) {
  return {.Cell = {config.CellFillTemplate},
          .Above = {config.HorFillTemplate},
          .Beside = {config.VertFillTemplate},
          .Corner = {config.CornerFillTemplate},
          .Nooks = {{{config.CornerSmoothTemplateUpRight, 0},
                     {config.CornerSmoothTemplateLeftUp, 90},
                     {config.CornerSmoothTemplateLeftDown, 180},
                     {config.CornerSmoothTemplateRightDown, 270}}}};
}

}  // namespace

// The base is built before `_config` is set, so the looks are read from `level` itself.
CarpetSystem::CarpetSystem(const LevelCtx& level, Ref<BonusActivateSystem> bonuses)
    : CoverSystem(level, LockCode::Carpet, LooksOf(level.Game->CarpetConfig)), _bonuses(std::move(bonuses)) {
  AddTo(this, _channels.ChipsSwapped->Subscribe(
                  [this](IntVec2 first, IntVec2 second, bool isByBooster) { OnSwap(first, second, isByBooster); }));
  AddTo(this, _channels.CombinationCreated->Subscribe(
                  [this](const std::vector<IntVec2>& coords, float) { OnCombination(coords); }));
  for (auto& bonus : {_channels.BombAffectedCell, _channels.AirplaneAffectedCell}) {
    AddTo(this, bonus->Subscribe([this](IntVec2 start, IntVec2 coord) { EnlargeCarpet(start, coord); }));
  }
  AddTo(this, _channels.CubeAffectedCell->Subscribe([this](IntVec2 start, IntVec2 coord) { OnCube(start, coord); }));
  AddTo(this, _channels.RocketAffected->Subscribe([this](const Ref<RocketAffectProcess>& sweep) { OnRocket(*sweep); }));
}

// A bonus takes the carpet that it stood on to where it goes off, and so does either of a pair.
void CarpetSystem::OnSwap(IntVec2 first, IntVec2 second, bool isByBooster) {
  // The chips have already changed places: the one now at `first` came from `second`. A bonus
  // swiped from 0 to 1 is therefore `moved`, and takes carpet from 0 to 1.
  auto pushed = _grid.ChipAt(first), moved = _grid.ChipAt(second);
  bool isPair = !isByBooster && _board.IsActivatable(pushed) && _board.IsActivatable(moved);
  if (isPair || _bonuses->IsActivatedBonus(pushed)) EnlargeCarpet(second, first);
  if (isPair || _bonuses->IsActivatedBonus(moved)) EnlargeCarpet(first, second);
}

void CarpetSystem::OnCombination(const std::vector<IntVec2>& coords) {
  // Asked before anything is laid, and one carpeted cell is enough for the whole match.
  if (std::ranges::none_of(coords, [this](IntVec2 coord) { return IsSource(coord); })) return;
  for (IntVec2 coord : coords) {
    if (IsOpen(coord) && !HasCarpet(coord)) RollOut(coord);
  }
}

void CarpetSystem::OnCube(IntVec2 start, IntVec2 coord) {
  // The start must be open now, and `EnlargeCarpet` checks both cells again after the delay.
  if (start != coord && IsOpen(start)) Later(_config.CubeHandleDelaySec, [=, this] { EnlargeCarpet(start, coord); });
}

// Once it has passed carpet, a rocket carries that over holes and obstacles.
void CarpetSystem::OnRocket(RocketAffectProcess& sweep) {
  if (sweep.Dir == IntVec2(0)) return;
  IntVec2 last = sweep.Coord - sweep.Dir;
  // Remembered before the check of the current cell, so that carpet just before a hole is not
  // forgotten. With carpet on 3, a hole at 5 and an obstacle on 6, a sweep to the right still
  // carries it from 3 to 7.
  if (!sweep.FirstCarpetTouchCell && IsSource(last)) sweep.FirstCarpetTouchCell = last;
  if (!IsOpen(sweep.Coord)) return;
  Later(_config.RocketHandleDelaySec,
        [this, from = sweep.FirstCarpetTouchCell.value_or(last), to = sweep.Coord] { EnlargeCarpet(from, to); });
}

bool CarpetSystem::IsOpen(IntVec2 coord) const {
  auto cell = _grid.CellEntityAt(coord);
  return cell && !_world.HasComp<CellBlockerStatus, StuccoMark>(cell);
}

// Each caller has asked `IsOpen` first, so there is a cell to look at.
bool CarpetSystem::HasCarpet(IntVec2 coord) const { return _world.HasComp<CarpetMark>(_grid.CellEntityAt(coord)); }

void CarpetSystem::EnlargeCarpet(IntVec2 from, IntVec2 to) {
  if (IsSource(from) && IsOpen(to)) RollOut(to);
}

void CarpetSystem::RollOut(IntVec2 coord) {
  // Shown before the check below, so a bonus that hits carpet again repeats the effect, but
  // neither the sound nor the count.
  ShowEffect(_view.CarpetFx, coord)->AnimateCarpet(_gravity);
  if (HasCarpet(coord)) return;
  _level.Audio->Obstacle(ObstacleSound::Carpet);
  Lay(coord, _config.CombinationHandleDelaySec);
}

// It counts at once, and is drawn when its effect has grown to the size of the cell.
void CarpetSystem::Lay(IntVec2 coord, float showDelay) {
  // The early mark keeps a second hit during the delay from counting the cell twice.
  _world.AddComp(_grid.CellEntityAt(coord), CarpetMark());
  _channels.CarpetCellsCount->Set(_channels.CarpetCellsCount->Value() + 1);
  Later(showDelay, [this, coord] { _pieces.SetCovered(coord, true); });
}

}  // namespace match3
