/*
 * Scores the cells of the board by their worth to the open goals and hands out the best ones in
 * turn. Run keeps the remaining goal counts in _tasks, and TaskWeight turns these into points.
 * GetTargetCell rescores the board before it picks, so a choice reflects the goals and obstacles
 * of that moment. The debug option fills the same scores for the selected cell.
 */
#include "game/minigames/match3/airplanes/AirplaneTargetSystem.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

AirplaneTargetSystem::AirplaneTargetSystem(const LevelCtx& level, Links links)
    : BoardSystem(level), _links(std::move(links)) {
  for (auto& task : _level.Config->TaskConfig.Tasks) _tasks[task.TaskType] = task.Count;

  auto& debug = _channels.DebugAirplaneTargetWeights;
  _debugger->AddOption("Airplane Target Weights", [debug] { debug->Set(!debug->Value()); }, "Match3");
  AddTo(this, Merge({debug->Changes(), _channels.SelectedCell->Changes()}).Subscribe([this] {
    if (_channels.DebugAirplaneTargetWeights->Value()) UpdateTargets(_channels.SelectedCell->Value());
  }));
}

void AirplaneTargetSystem::Run() {
  for (auto event : _progress) {
    // Each event takes one off its goal. A goal that reaches zero is erased, and TaskWeight then
    // gives nothing for it.
    auto task = _tasks.find(_world.PeekComp<AirplaneTaskDestroyEvent>(event).TaskType);
    if (task != _tasks.end() && --task->second < 1) _tasks.erase(task);
  }
  // Applied last, so these absolute counts replace whatever the events have left.
  for (auto [type, count] : _channels.BoardTasksProgress) _tasks[type] = count;
}

EcsEntity AirplaneTargetSystem::GetTargetCell(IntVec2 start) {
  UpdateTargets(start);
  std::vector<EcsEntity> best;
  int bestWeight = 0;
  for (Cell* cell : _grid.GetCellsByColumn()) {
    auto& score = _scores.At(cell->Position);
    // Cells worth nothing still qualify while the best weight is zero, so an airplane gets a
    // target even when no goal can be helped. Ties stay in the list; a higher weight empties it
    // first.
    if (cell->Position == start || score.Weight() < bestWeight) continue;
    if (std::exchange(bestWeight, score.Weight()) < score.Weight()) best.clear();
    // A tie goes to the chip. The choice matters to the flight: a chip is followed when it moves,
    // a cell stays where it is.
    best.push_back(score.OfCell > score.OfChip || !cell->ChipEntity ? cell->Entity : cell->ChipEntity);
  }
  if (best.empty()) return {};
  // The index outlives the call and advances before use. With equals in columns 1, 3, 4 and 5, the
  // first four airplanes go to 3, 4, 5 and 1.
  if (++_lastTargetIndex >= best.size()) _lastTargetIndex = 0;
  return best[_lastTargetIndex];
}

void AirplaneTargetSystem::UpdateTargets(std::optional<IntVec2> airplane) {
  auto paths = CanisterPaths();
  // An airplane that starts on carpet can spread it, so cells still without carpet gain weight.
  // From (2, 2), the cell (3, 3) at squared distance 2 gains, but (3, 2) at 1 does not.
  bool carriesCarpet = airplane && _world.HasComp<CarpetMark>(_grid.CellEntityAt(*airplane));
  for (Cell* cell : _grid.GetActiveCells()) {
    auto& score = _scores.At(cell->Position) = {ScoreChip(*cell), ScoreObstacles(*cell)};
    // Its neighbours get their carpet at the take-off.
    if (carriesCarpet && !_world.HasComp<CarpetMark>(cell->Entity) && SquaredDistance(cell->Position, *airplane) > 1)
      score.OfCell += TaskWeight(TaskType::Carpet);
    if (std::ranges::count(paths, cell->Position) > 0 && !_world.HasComp<CanisterMark>(cell->ChipEntity))
      score.OfCell += TaskWeight(TaskType::Canister_block);
    TryInvoke(_links.ShowWeight, cell->Position, score.Weight());
  }
}

// The cells whose chips are in the way of a canister.
Board::Coords AirplaneTargetSystem::CanisterPaths() const {
  constexpr int LongestPath = 100;
  Board::Coords paths;
  for (Cell* cell : _grid.GetCellsByColumn()) {
    if (!_world.HasComp<CanisterMark>(cell->ChipEntity)) continue;
    for (IntVec2 coord : TryInvoke(_links.TraceCanisterPath, cell->Position, LongestPath)) {
      auto chip = _grid.ChipAt(coord);
      if (!chip || (_world.HasComp<CanisterMark>(chip) && !_board.IsCellBlocked(coord))) continue;
      // Ends this canister's path where it meets one already gathered, so no cell is listed twice.
      if (std::ranges::count(paths, coord) > 0) break;
      paths.push_back(coord);
    }
  }
  return paths;
}

int AirplaneTargetSystem::ScoreChip(const Cell& cell) const {
  auto* variant = _board.VariantOf(cell.ChipEntity);
  auto* stone = _world.TryGetComp<StoneMark>(cell.Entity);
  // Stone of level 3 or more makes the chip worthless as a target, even the last one of a goal.
  // The cell can still score for the stone.
  if (!variant || BonusUtils::IsCanister(variant->TypeId()) || (stone && stone->Lvl >= 3)) return 0;
  // A regular chip whose goal has three left gives 5 + 100 = 105, and the last one 5 + 120 = 125.
  int weight = BonusUtils::IsRegular(variant->TypeId()) ? 5 : BonusUtils::IsNut(variant->TypeId()) ? 50 : 0;
  return weight + TaskWeight(variant->DestroyChipEventType);
}

int AirplaneTargetSystem::ScoreObstacles(const Cell& cell) const {
  // Obstacles in one cell add up. A web of level 2 gives the cell 50, which outweighs the 5 of a
  // regular chip that no goal needs, so the airplane is sent to the cell.
  int weight = 0;
  if (_world.HasComp<StoneMark>(cell.Entity)) weight += 20;
  if (auto* web = _world.TryGetComp<WebMark>(cell.Entity)) weight += web->Lvl > 1 ? 50 : 20;
  if (_world.HasComp<TapeMark>(cell.Entity)) weight += 40 + TaskWeight(TaskType::Ribbon);
  if (_world.HasComp<InfectionMark>(cell.Entity)) weight += 45 + TaskWeight(TaskType::Infection);
  if (_world.HasComp<StuccoMark>(cell.Entity)) weight += TaskWeight(TaskType::Stucco);
  // It keeps chips from coming.
  if (_board.IsCellBlocked(cell.Position) && (cell.IsSpawner || _world.HasComp<Portal>(cell.Entity))) weight += 20;
  return weight;
}

int AirplaneTargetSystem::TaskWeight(TaskType type) const {
  auto task = _tasks.find(type);
  // The last piece of a goal is worth more than any earlier one, to get goals closed.
  return task == _tasks.end() ? 0 : task->second < 2 ? 120 : 100;
}

}  // namespace match3
