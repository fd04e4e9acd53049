/*
 * Lists the moves of a board and estimates each by adding up what the cells it hits are worth.
 * WorthOf tries a swap on `_sketch` and takes it back, while the board itself stays as it is.
 * OfMatch and the functions for bonuses pick the cells, and OfHit prices a single one, with the
 * goals that are open. The ways out are traced once, in the constructor, so a changed board or set
 * of goals needs a new judge.
 */
#include "game/minigames/match3earlier/bot/MoveJudge.h"

#include "game/minigames/match3/bot/MoveValues.h"

namespace minigames::match3earlier {

using namespace match3::MoveValues;
using match3::TaskType;
using enum PieceType;

namespace {

TaskType GoalOf(LockCellType kind) {
  switch (kind) {
    case LockCellType::Tape_2: return TaskType::Ribbon;
    case LockCellType::Infected_3: return TaskType::Infection;
    case LockCellType::Plaster_5: return TaskType::Plaster;
    case LockCellType::Stucco_6: return TaskType::Stucco;
    default: return TaskType::None;
  }
}

}  // namespace

MoveJudge::MoveJudge(const Board& board, std::set<TaskType> goals)
    : _board(board), _goals(std::move(goals)), _sketch(board.Sketch()), _waysOut(board.Size()) {
  // Comes last because it reads the sketch and the goals and adds to `_waysOut`.
  TraceWaysOut();
}

void MoveJudge::TraceWaysOut() {
  for (IntVec2 at : _board.Coords()) {
    auto type = TypeAt(at);
    if (!IsLedOut(type)) continue;
    // Portals could lead round in a circle, so the way is cut off after as many steps as there are
    // cells.
    for (int steps = int(_board.Coords().size()); steps > 0; --steps) {
      auto portal = std::ranges::find(_board.Settings().Teleports, at, &Teleport::InPoint);
      // A portal's entry leads to its exit, any other cell to the one below. The block's own cell
      // gets nothing, and where the ways of two blocks overlap their worths add up.
      at = portal == _board.Settings().Teleports.end() ? at + Directions::Down : portal->OutPoint;
      if (!_board.HasCell(at)) break;
      _waysOut.At(at) += Goal(match3earlier::GoalOf(type));
    }
  }
}

PieceType MoveJudge::TypeAt(IntVec2 cell) const {
  // Neighbours beyond the edge may be asked for, and count as empty.
  if (!_sketch.Pieces.Contains(cell)) return None;
  auto type = _sketch.Pieces.At(cell).Type;
  auto& piece = _board.GetPiece(cell);
  // Where the sketch has no type, the piece on the board tells it.
  return type == None && piece ? piece->Type : type;
}

std::vector<MoveJudge::Move> MoveJudge::Moves() {
  std::vector<Move> moves;
  for (IntVec2 from : _board.Coords()) {
    if (!_board.HasFreePiece(from)) continue;
    if (IsBonus(TypeAt(from))) moves.push_back({from, from});
    // Looking only right and up lists each pair of neighbours once.
    for (IntVec2 to : {from + Directions::Right, from + Directions::Up}) {
      if (_board.HasFreePiece(to) && Stands(from, to)) moves.push_back({from, to});
    }
  }
  return moves;
}

bool MoveJudge::Stands(IntVec2 from, IntVec2 to) {
  // Sorted, so that the order of the two doesn't matter below.
  auto [least, most] = std::minmax({TypeAt(from), TypeAt(to)});
  // A swap with a bonus needs no match. The exception is a rainbow ball with a type that comes
  // after Airplane_11 in the enum.
  if (IsBonus(least) || IsBonus(most)) return least != RainbowBall_10 || most <= Airplane_11;
  return _sketch.IsFindMatch(from, to) || _sketch.IsFindMatch(to, from);
}

float MoveJudge::WorthOf(Move move) {
  auto [from, to] = move;
  auto moved = TypeAt(from), pushed = TypeAt(to);
  if (from == to) return OfBonus(to, moved, None);
  // Two bonuses act together at the target, so this is settled before matches are looked for.
  if (IsBonus(moved) && IsBonus(pushed)) return OfPair(to, moved, pushed);

  _sketch.Swap(from, to);
  float worth = OfMatch(from) + OfMatch(to);
  if (IsBonus(moved)) worth += OfBonus(to, moved, pushed);
  if (IsBonus(pushed)) worth += OfBonus(from, pushed, moved);
  // The sketch must be restored before returning, or the next move would be judged on a wrong
  // board.
  _sketch.Swap(from, to);
  return worth;
}

float MoveJudge::Goal(TaskType type) const { return _goals.contains(type) ? OfGoal(type) : 0; }

float MoveJudge::OfHit(IntVec2 cell, bool byBonus, bool spreadsCarpet) const {
  if (!_board.HasCell(cell)) return 0;
  auto kind = _board.BlockerAt(cell);
  auto type = TypeAt(cell);
  float forPiece = Goal(match3earlier::GoalOf(type)), forWay = _waysOut.At(cell);
  // Under a lock the hit doesn't yet take the piece, so the piece and the carpet count half: a
  // piece worth 1 adds 0.5.
  if (IsLock(kind)) return AnyLayer + forWay + (forPiece + Goal(TaskType::Carpet)) / 2 + Goal(GoalOf(kind));

  float worth = Goal(GoalOf(kind));
  if (spreadsCarpet && kind == LockCellType::None_0) worth += Goal(TaskType::Carpet);
  if (type == None || IsLedOut(type)) return worth;
  // A block gains nothing from a match; it takes a bonus to hit it.
  if (IsBlock(type)) return byBonus ? worth + AnyLayer + forPiece + forWay : 0;
  return worth + AnyChip + forPiece + forWay;
}

float MoveJudge::OfMatch(IntVec2 cell) const {
  auto group = _sketch.FindMatchesAt(cell);
  // One carpeted cell in the match is enough to spread the carpet to all its cells.
  bool spreadsCarpet =
      std::ranges::any_of(group, [this](IntVec2 at) { return _board.BlockerAt(at) == LockCellType::Carpet_4; });
  float worth = OfKeeping(BonusOf(group, cell));
  for (IntVec2 at : group) {
    worth += OfHit(at, false, spreadsCarpet);
    // A locked cell of the match doesn't reach its neighbours.
    if (_board.IsLocked(at)) continue;
    for (IntVec2 side : Directions::Sides) {
      auto& blocker = _board.GetBlocker(at + side);
      auto kind = _board.BlockerAt(at + side);
      bool isThin = kind == LockCellType::Plaster_5 && blocker->CurrentAttemptDestruction == 1;
      // Plaster counts only when one more hit would finish it. A blocker in the crook of an L
      // touches two cells of the match and is counted twice.
      if (kind == LockCellType::Box_1 || kind == LockCellType::Infected_3 || isThin)
        worth += OfHit(at + side, false, false);
    }
  }
  return worth;
}

float MoveJudge::OfKeeping(PieceType bonus) const {
  if (bonus == None) return 0;
  float worth = bonus == RainbowBall_10 ? 8 : bonus == Bomb_9 ? 6 : 3.5f;
  return worth + Goal(TaskType::Nut) + Goal(match3earlier::GoalOf(bonus));
}

float MoveJudge::OfBonus(IntVec2 at, PieceType bonus, PieceType partner) const {
  float worth = Goal(match3earlier::GoalOf(bonus));
  switch (bonus) {
    case RowRocket_7: return worth + OfArea(at, [](IntVec2 offset) { return offset.y == 0; });
    case ColumnRocket_8: return worth + OfArea(at, [](IntVec2 offset) { return offset.x == 0; });
    case Bomb_9: return worth + OfArea(at, [](IntVec2 offset) { return IsInBlast(offset, 2); });
    case Airplane_11: return worth + OfFlight(at);
    default: break;
  }
  // What is left is the rainbow ball: it takes the type it was swapped with or, when tapped, the
  // most common one.
  auto taken = partner == None ? MostCommonType() : partner;
  return worth + OfArea(at, [&](IntVec2 offset) { return TypeAt(at + offset) == taken; });
}

float MoveJudge::OfPair(IntVec2 at, PieceType first, PieceType second) const {
  auto count = [&](PieceType type) { return int(first == type) + int(second == type); };
  // What a rainbow ball makes of the other one gets at about half of the board.
  if (int balls = count(RainbowBall_10)) return OfArea(at, [](IntVec2) { return true; }) * float(balls) / 2;
  // The order of these lines matters: the ball goes before the airplane, and the airplane before
  // bombs and rockets.
  if (count(Airplane_11) > 0) return 3 * OfFlight(at);
  if (count(Bomb_9) == 2) return OfArea(at, [](IntVec2 offset) { return IsInBlast(offset, 3); });
  // Two rockets give a cross of width 0, a rocket and a bomb one of width 1.
  return OfArea(at, [width = count(Bomb_9)](IntVec2 offset) { return IsInCross(offset, width); });
}

float MoveJudge::OfArea(IntVec2 center, const Area& area) const {
  bool spreadsCarpet = _board.BlockerAt(center) == LockCellType::Carpet_4;
  float worth = 0;
  for (IntVec2 cell : _board.Coords()) {
    // The centre is left out, as the bonus itself stands there.
    if (cell != center && area(cell - center)) worth += OfHit(cell, true, spreadsCarpet);
  }
  return worth;
}

// It takes its neighbours along, and knows where it is needed most.
float MoveJudge::OfFlight(IntVec2 start) const {
  float best = 0;
  for (IntVec2 cell : _board.Coords()) best = std::max(best, OfHit(cell, true, false));
  return best + OfArea(start, [](IntVec2 offset) { return std::abs(offset.x) + std::abs(offset.y) == 1; });
}

PieceType MoveJudge::MostCommonType() const {
  std::map<PieceType, int> counts;
  for (IntVec2 cell : _board.Coords()) {
    if (auto type = TypeAt(cell); IsOrdinary(type)) ++counts[type];
  }
  // On a tie the type that comes first in the enum is taken; without ordinary pieces the answer is
  // None.
  auto most = std::ranges::max_element(counts, {}, [](auto& count) { return count.second; });
  return most == counts.end() ? None : most->first;
}

}  // namespace minigames::match3earlier
