/*
 * Keeps the infection and decides after each turn whether it grows. A swap or an activated chip
 * opens a turn, and `Run` closes it once the board has been quiet for a few frames. Hits from
 * matches, bonuses and the eraser all end in `Hit`, which cures the cell and notes that the turn
 * had a cure. Only a turn without one lets `Enlarge` take a new cell.
 */
#include "game/minigames/match3/covers/InfectionSystem.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/board/IsBoardBusy.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/covers/AcidFxView.h"

namespace match3 {

namespace {

// The four direct neighbours, both for the cure beside a match and for growth.
const IntVec2 SearchOffsets[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};

JoinedPieces::Looks LooksOf(const InfectionConfig& config) {
  return {
      .Cell = {config.CellFillTemplate}, .Above = {config.SideFillTemplate}, .Beside = {config.SideFillTemplate, 90}};
}

// The higher level is preferred: an ordinary chip at 4, a canister last at 1.
int AppetiteFor(std::string_view id) {
  return BonusUtils::IsCanister(id) ? 1 : BonusUtils::IsNut(id) ? 2 : BonusUtils::IsBonus(id) ? 3 : 4;
}

}  // namespace

InfectionSystem::InfectionSystem(const LevelCtx& level)
    : CoverSystem(level, LockCode::Infection, LooksOf(level.Game->InfectionConfig)) {
  ListenForCures();
  AddTo(this, _channels.ChipActivated->Subscribe([this] { OnUserTurnStarted(); }));
  AddTo(this, _channels.ChipsSwapped->Subscribe([this](IntVec2, IntVec2, bool byBooster) {
    if (!byBooster) OnUserTurnStarted();
  }));
  // The mark belongs to the cell, and the next chip to come in overwrites it.
  AddTo(this, _channels.ChipCoordUpdated->Subscribe([this](EcsEntity chip, IntVec2 coord) {
    _world.SetComp(_grid.CellEntityAt(coord), InfectionTargetMark{AppetiteFor(_board.TypeIdOf(chip))});
  }));
}

// Mark, goal, picture and blocker status change together here, so neither growth nor cure should
// touch one of them alone.
void InfectionSystem::SetInfected(const Cell& cell, bool isInfected) {
  isInfected ? _world.AddComp(cell.Entity, InfectionMark()) : _world.DelComp<InfectionMark>(cell.Entity);
  CountForGoal(cell, TaskType::Infection, isInfected);
  _pieces.SetCovered(cell.Position, isInfected);
  _channels.BlockersStatusChanged->ExecuteEach(cell.Entity, CellBlockerType::Infection, isInfected ? 1 : 0);
}

void InfectionSystem::ListenForCures() {
  // The subscriptions below copy this, as it is gone when the constructor's call returns.
  auto hitLater = [this](float delay, IntVec2 coord) { Later(delay, [this, coord] { Hit(coord); }); };
  AddTo(this, _channels.CombinationCreated->Subscribe(
                  [this](const std::vector<IntVec2>& coords, float delay) { OnCombination(coords, delay); }));
  for (auto& bonus : {_channels.BombAffectedCell, _channels.AirplaneAffectedCell}) {
    AddTo(this, bonus->Subscribe([this](IntVec2, IntVec2 coord) { Hit(coord); }));
  }
  AddTo(this, _channels.CubeAffectedCell->Subscribe(
                  [=, this](IntVec2, IntVec2 coord) { hitLater(_config.CubeHandleDelaySec, coord); }));
  AddTo(this, _channels.RocketAffected->Subscribe([=, this](const Ref<RocketAffectProcess>& sweep) {
    hitLater(_config.RocketHandleDelaySec, sweep->Coord);
  }));
  AddTo(this, _channels.EraserAffectedCell->Subscribe([this](IntVec2 coord) { Hit(coord); }));
}

void InfectionSystem::OnCombination(const std::vector<IntVec2>& coords, float delay) {
  if (_infected.IsEmpty()) return;
  // Holds the turn open until the delayed cure has landed; otherwise the infection could grow just
  // before it.
  ++_combinationsOnHandle;
  Later(delay + _config.CombinationHandleDelaySec, [this, coords] {
    --_combinationsOnHandle;
    for (IntVec2 coord : coords) {
      Hit(coord);
      // Neighbours may be hit twice or lie outside the match's row; `Hit` ignores whatever is not
      // infected.
      for (IntVec2 offset : SearchOffsets) Hit(coord + offset);
    }
  });
}

void InfectionSystem::Hit(IntVec2 coord) {
  if (!_world.HasComp<InfectionMark>(_grid.CellEntityAt(coord))) return;
  // Set between turns as well, which is why the next turn clears it.
  _isAnyHit = true;
  SetInfected(*_grid.GetCell(coord), false);
  ShowEffect(_view.AcidFx, coord)->AnimateSplash(true, _gravity);
  _level.Audio->Obstacle(ObstacleSound::InfectionCured);
  _world.AddComp(CameraShakeReq{Consts::LittleDjbonk, 0.03f});
  TryInvoke(_level.PlayHaptic, HapticType::LIGHT);
}

// A move that is made before the board has come to rest belongs to the same turn.
void InfectionSystem::OnUserTurnStarted() {
  _quietFrames = 0;
  // Only the first move of a turn clears the flag, so a second one made meanwhile does not forget
  // a cure.
  if (!std::exchange(_isInTurn, true)) _isAnyHit = false;
}

void InfectionSystem::Run() {
  // One system hands over to the next within so many.
  constexpr int QuietFramesOfRest = 3;
  if (!_isInTurn) return;
  // Any busy frame starts the count again: quiet, quiet, busy, quiet, quiet, quiet counts 1, 2, 0,
  // 1, 2, 3, and ends the turn on the sixth.
  _quietFrames = IsBoardBusy(_level) || _combinationsOnHandle > 0 ? 0 : _quietFrames + 1;
  if (_quietFrames < QuietFramesOfRest) return;
  // Closed before growing, so a turn grows by one cell at most.
  _isInTurn = false;
  if (!_isAnyHit) Enlarge();
}

void InfectionSystem::Enlarge() {
  auto targets = BestTargets();
  if (targets.empty()) return;
  Cell& cell = *targets[_board.Chance.Int(0, int(targets.size()))];
  SetInfected(cell, true);
  ShowEffect(_view.AcidFx, cell.Position)->AnimateSplash(false, _gravity);
  _level.Audio->Obstacle(ObstacleSound::InfectionGrown);
}

std::vector<Cell*> InfectionSystem::BestTargets() const {
  std::vector<Cell*> best;
  int bestLevel = 0;
  for (auto infected : _infected) {
    for (IntVec2 offset : SearchOffsets) {
      IntVec2 coord = _world.GetComp<CellComp>(infected).Coord + offset;
      auto* target = _world.TryGetComp<InfectionTargetMark>(_grid.CellEntityAt(coord));
      // Passes over cells that no chip has come into, and blocked ones.
      if (!target || target->Lvl < bestLevel || _board.IsCellBlocked(coord)) continue;
      // A better level empties the list, an equal one joins it: levels 1, 4, 3, 4 leave the two
      // cells of 4.
      if (std::exchange(bestLevel, target->Lvl) < target->Lvl) best.clear();
      // A cell between two infected ones is met twice, and would otherwise have a double chance.
      if (std::ranges::count(best, _grid.GetCell(coord)) == 0) best.push_back(_grid.GetCell(coord));
    }
  }
  return best;
}

}  // namespace match3
