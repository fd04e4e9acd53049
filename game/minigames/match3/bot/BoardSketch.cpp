/*
 * Copies the board into squares and finds matches and moves on that copy alone. The constructor
 * fills the squares and then traces the canisters; MatchAt rests on KindAt, which tells what chip
 * can match in a square, and Moves tries swaps on the copy and undoes them. A sketch doesn't
 * follow later changes, so a new one is needed once the board has moved.
 */
#include "game/minigames/match3/bot/BoardSketch.h"

#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

namespace {

// A cell without the mark has zero layers.
template <class Mark>
int LayersOn(EcsWorld& world, const Cell& cell) {
  auto* mark = world.TryGetComp<Mark>(cell.Entity);
  return mark ? mark->Lvl : 0;
}

}  // namespace

BoardSketch::BoardSketch(const LevelCtx& level) : _squares(level.Board->Grid.Size()) {
  auto& board = *level.Board;
  auto& world = board.World;
  for (Cell* cell : board.Grid.GetActiveCells()) {
    IntVec2 at = _cells.emplace_back(cell->Position);
    _squares.At(at) = {.IsCell = true,
                       .Chip = board.VariantOf(cell->ChipEntity),
                       .Stone = LayersOn<StoneMark>(world, *cell),
                       .Tape = LayersOn<TapeMark>(world, *cell),
                       .Web = LayersOn<WebMark>(world, *cell),
                       .Stucco = LayersOn<StuccoMark>(world, *cell),
                       .IsInfected = world.HasComp<InfectionMark>(cell->Entity),
                       .HasCarpet = world.HasComp<CarpetMark>(cell->Entity),
                       .IsExit = board.IsEndCell(at)};
  }
  // This has to wait until the squares are filled, as it reads the chips and exits of the whole
  // board.
  TraceCanisters(level);
}

void BoardSketch::TraceCanisters(const LevelCtx& level) {
  for (IntVec2 at : _cells) {
    if (!BonusUtils::IsCanister(At(at).ChipId())) continue;
    // Marks the squares after the canister's own, up to and including the exit. With a canister
    // three steps from its exit, three squares are marked; with one already on it, none.
    while (!At(at).IsExit) {
      at = level.Board->TryGetOutPortal(at).value_or(at + level.Config->Gravity);
      _squares.At(at).IsBelowCanister = true;
    }
  }
}

const BoardSketch::Square& BoardSketch::At(IntVec2 coord) const {
  static const Square nothing;
  return _squares.Contains(coord) ? _squares.At(coord) : nothing;
}

const ChipVariant* BoardSketch::KindAt(IntVec2 coord) const {
  auto& square = At(coord);
  bool isHidden = square.Stone > 0 || square.Web > 1 || square.IsInfected;
  // Tape or a single web locks a square but leaves its chip able to match, while a second web
  // hides it. Bonuses have no kind here, as they go off without a match.
  return square.Chip && !isHidden && square.Chip->IsCombinable && !square.Chip->IsActivatable ? square.Chip : nullptr;
}

// The cell must have a kind: empty squares go on without end beside the board, and would all equal
// a null one. Steps back to the start of the run, then collects it forwards, so any cell of a run
// gives the same line.
std::vector<IntVec2> BoardSketch::LineThrough(IntVec2 coord, IntVec2 axis) const {
  auto* kind = KindAt(coord);
  while (KindAt(coord - axis) == kind) coord -= axis;
  std::vector<IntVec2> line;
  for (; KindAt(coord) == kind; coord += axis) line.push_back(coord);
  return line;
}

std::vector<IntVec2> BoardSketch::BlockAround(IntVec2 coord) const {
  // The cell can be any corner of a two by two block, hence the four diagonals. Here too it must
  // have a kind, or four empty squares would pass.
  for (IntVec2 far : {IntVec2(1, 1), IntVec2(1, -1), IntVec2(-1, 1), IntVec2(-1, -1)}) {
    std::array block{coord, coord + IntVec2(far.x, 0), coord + IntVec2(0, far.y), coord + far};
    if (std::ranges::all_of(block, [&](IntVec2 one) { return KindAt(one) == KindAt(coord); }))
      return {block.begin(), block.end()};
  }
  return {};
}

// The order of the cases is their rank: five in a line, a crossing, four in a line, a block, three
// in a line. A row of 5 that crosses a column of 3 gives a cube and just the 5 cells of the row.
BoardSketch::Match BoardSketch::MatchAt(IntVec2 coord) const {
  if (!KindAt(coord)) return {};
  auto row = LineThrough(coord, Directions::Right), column = LineThrough(coord, Directions::Up);
  auto& longer = row.size() > column.size() ? row : column;
  if (longer.size() >= 5) return {longer, Consts::Cube};
  if (row.size() >= 3 && column.size() >= 3) {
    // The crossing cell is in both lines and must count once: 3 and 3 make 5 cells.
    std::erase(column, coord);
    row.insert(row.end(), column.begin(), column.end());
    return {row, Consts::Bomb};
  }
  if (longer.size() == 4) return {longer, row.size() == 4 ? Consts::VertRocket : Consts::HorRocket};
  if (auto block = BlockAround(coord); !block.empty()) return {block, Consts::Airplane};
  return longer.size() == 3 ? Match{longer} : Match();
}

std::vector<BoardSketch::Move> BoardSketch::Moves() {
  auto isFree = [this](IntVec2 coord) { return At(coord).Chip && !At(coord).IsLocked(); };
  std::vector<Move> moves;
  for (IntVec2 from : _cells) {
    if (!isFree(from)) continue;
    if (At(from).Chip->IsActivatable) moves.push_back({from, from});
    // Right and up are enough to get each pair once: a swap to the left from {3, 0} is found as
    // one to the right from {2, 0}.
    for (IntVec2 to : {from + Directions::Right, from + Directions::Up}) {
      if (isFree(to) && Stands({from, to})) moves.push_back({from, to});
    }
  }
  return moves;
}

bool BoardSketch::Stands(Move swap) {
  auto *first = At(swap.From).Chip, *second = At(swap.To).Chip;
  auto has = [&](auto isKind) { return isKind(first->TypeId()) || isKind(second->TypeId()); };
  // With a bonus in it, a swap needs no match, and only a cube with a canister is turned down.
  if (first->IsActivatable || second->IsActivatable) return !(has(BonusUtils::IsCube) && has(BonusUtils::IsCanister));
  return MakesMatch(swap);
}

bool BoardSketch::MakesMatch(Move swap) {
  SwapChips(swap);
  bool matches = !MatchAt(swap.From).Cells.empty() || !MatchAt(swap.To).Cells.empty();
  // The same swap again restores the copy, which later tries rely on.
  SwapChips(swap);
  return matches;
}

}  // namespace match3
