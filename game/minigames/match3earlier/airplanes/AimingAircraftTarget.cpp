/*
 * Chooses the cell for an airplane to fly to. The open goals are put in order, and each is
 * searched by its own list of wishes until one yields a cell; failing that, any ordinary piece
 * will do. Each choice is remembered, and the searches pass over cells chosen before, so that
 * airplanes spread out.
 */
#include "game/minigames/match3earlier/airplanes/AimingAircraftTarget.h"

#include "engine/random/Random.h"

namespace minigames::match3earlier {

using match3::TaskType;

IntVec2 AimingAircraftTarget::GetTargetPosition(IntVec2 start) {
  std::optional<IntVec2> target;
  for (auto goal : OpenGoals(start)) {
    if ((target = Search(goal, start))) break;
  }
  if (!target) target = AnyWhere([this](IntVec2 cell) { return IsOrdinary(_board->GetPiece(cell)->Type); });
  // With nothing to hit, the airplane gets its own starting cell as the target.
  _intended.push_back(target.value_or(start));
  return _intended.back();
}

std::vector<TaskType> AimingAircraftTarget::OpenGoals(IntVec2 start) const {
  std::vector<std::pair<int, TaskType>> open;
  for (auto& goal : _channels->ListTask) {
    if (int count = goal->CurrentCount->Value(); count > 0) open.emplace_back(count, goal->Type);
  }
  // Only from carpet can an airplane take some along.
  bool isOnCarpet = _board->BlockerAt(start) == LockCellType::Carpet_4;
  // False sorts before true, so carpet comes last unless the airplane starts on it; then the
  // largest count leads, and equal counts go by type. With 9 carpets, 5 plasters and 3 bombs left,
  // the order is plaster, bomb, carpet, but from a carpet cell it is carpet, plaster, bomb.
  std::ranges::sort(open, {}, [isOnCarpet](auto& goal) {
    return std::tuple(!isOnCarpet && goal.second == TaskType::Carpet, -goal.first, goal.second);
  });
  std::vector<TaskType> types;
  std::ranges::transform(open, std::back_inserter(types), [](auto& goal) { return goal.second; });
  return types;
}

std::optional<IntVec2> AimingAircraftTarget::Search(TaskType goal, IntVec2 start) const {
  auto isLocked = [this](IntVec2 cell) {
    // Infected cells don't count as locked here, though they do for the goals that use `isHeld`.
    return _board->IsLocked(cell) && _board->BlockerAt(cell) != LockCellType::Infected_3;
  };
  auto isLockedMatch = [&](IntVec2 cell) { return isLocked(cell) && IsTypesMatch(cell, goal); };
  auto isFreeMatch = [&](IntVec2 cell) { return !_board->IsLocked(cell) && IsTypesMatch(cell, goal); };
  auto isHeld = [this](IntVec2 cell) { return _board->IsLocked(cell); };
  auto isBare = [this](IntVec2 cell) { return !_board->GetBlocker(cell) && IsOrdinary(_board->GetPiece(cell)->Type); };

  std::vector<std::function<bool(IntVec2)>> wishes;
  switch (goal) {
    case TaskType::Enema_block:
    case TaskType::Canister_block:
    case TaskType::InsulatingTape_block:
    // These goals skip the wishes, and if nothing is found below a block, the next goal has its
    // turn.
    case TaskType::CinemaClapperboard_block: return SearchBelowBlocks(start);
    case TaskType::Carpet: wishes = {isLocked, isBare}; break;
    case TaskType::Ribbon:
    case TaskType::Infection:
    case TaskType::Plaster: wishes = {isHeld}; break;
    case TaskType::RowRocket:
    case TaskType::ColumnRocket:
    case TaskType::Bomb:
    case TaskType::RainbowBall:
    case TaskType::Airplane: wishes = {isLockedMatch, isLocked, isFreeMatch}; break;
    default: wishes = {isFreeMatch, isLockedMatch, isLocked};
  }
  // An earlier wish wins even if it fits a single cell and a later one fits many; chance decides
  // only among the cells of one wish.
  for (auto& wish : wishes) {
    if (auto cell = AnyWhere(wish)) return cell;
  }
  return std::nullopt;
}

// What lies right below a block keeps it from its way out; first of all a blocker over that.
std::optional<IntVec2> AimingAircraftTarget::SearchBelowBlocks(IntVec2 start) const {
  std::optional<IntVec2> best;
  for (IntVec2 cell : _board->Coords()) {
    auto& block = _board->GetPiece(cell);
    if (!block || !IsBlock(block->Type)) continue;
    for (IntVec2 below = cell + Directions::Down; below.y >= 0; below += Directions::Down) {
      auto& piece = _board->GetPiece(below);
      bool isUsable = piece && piece->CanBeHit() && !IsBlock(piece->Type) && below != start &&
                      std::ranges::count(_intended, below) == 0;
      // The highest cell below any block wins: of usable cells at y = 3 and y = 5, the latter. At
      // equal height the one scanned last is kept.
      if (isUsable && (!best || below.y >= best->y)) best = below;
    }
  }
  if (best && _board->IsLocked(*best + Directions::Up)) *best += Directions::Up;
  return best;
}

std::optional<IntVec2> AimingAircraftTarget::AnyWhere(const std::function<bool(IntVec2)>& fits) const {
  auto cells = _board->Coords();
  std::erase_if(cells, [&](IntVec2 cell) {
    auto& piece = _board->GetPiece(cell);
    bool isThere = piece && piece->CanBeHit();
    // The check for a piece must come first, because the conditions passed in read the piece's
    // type without looking whether there is one.
    return !isThere || std::ranges::count(_intended, cell) > 0 || !fits(cell);
  });
  if (cells.empty()) return std::nullopt;
  return cells[The<Random>().Int(0, int(cells.size()))];
}

bool AimingAircraftTarget::IsTypesMatch(IntVec2 cell, TaskType goal) const {
  // Stucco is told by the blocker on the cell, other goals by the piece in it. A goal of `None`
  // matches nothing.
  bool isStucco = goal == TaskType::Stucco && _board->BlockerAt(cell) == LockCellType::Stucco_6;
  return isStucco || (goal != TaskType::None && GoalOf(_board->GetPiece(cell)->Type) == goal);
}

}  // namespace minigames::match3earlier
