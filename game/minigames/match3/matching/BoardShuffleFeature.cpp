/*
 * Answers a request for a shuffle by changing the board at once and letting the chips catch up
 * later. `Shuffle` picks the cells, tries new orders and recolours chips if none will do. A shadow
 * shuffle then puts the views straight into place, while a visible one queues flights, which `Run`
 * starts a few at a time. Chips in the queue are held until their turn, and a new request is
 * ignored while any are waiting.
 */
#include "game/minigames/match3/matching/BoardShuffleFeature.h"

#include "engine/base/Log.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/ShuffleBy.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

namespace {

// So many kinds of moves make a shuffle a good one.
constexpr int TargetPredicts = 2;
constexpr int ShakeTryCount = 100;
// The board that a level begins with is left alone for so many seconds.
constexpr double StartDelay = 4;

}  // namespace

BoardShuffleFeature::BoardShuffleFeature(const LevelCtx& level, std::function<void(bool)> end)
    : BoardSystem(level), _end(std::move(end)) {
  AddTo(this, _channels.StartShuffle->Subscribe([this](bool isShadow) {
    // A request that comes too early or during the take-offs is dropped, not kept for later.
    if (Now() > _startTime + StartDelay && _flights.empty()) Shuffle(isShadow);
  }));
}

void BoardShuffleFeature::Shuffle(bool isShadow) {
  auto cells = CellsToShuffle(isShadow);
  int attempts = AttemptsFor(cells);
  bool isPlayable = Rearrange(cells, attempts);
  if (!isPlayable) {
    Log::Info("Trying to transmute chip after {} shuffles", attempts);
    // One chip is tried with every shape before two are, so as little as possible changes.
    isPlayable = TransmuteChip(1) || TransmuteChip(2);
  }
  if (isShadow) {
    for (Cell* cell : cells) {
      // A chip on the move is left to finish its own way.
      if (_board.IsChipOnMove(cell->ChipEntity)) continue;
      auto& comp = _world.GetComp<ChipRefactorComp>(cell->ChipEntity);
      comp.SetSequence(nullptr);
      comp.View->GetTransform().SetPosition(_board.ChipPlace(cell->Position));
    }
    return;
  }
  PlanFlights(cells);
  // The flights are planned even when the level is lost.
  if (!isPlayable) TryInvoke(_end, false);
}

std::vector<Cell*> BoardShuffleFeature::CellsToShuffle(bool isShadow) const {
  std::vector<Cell*> cells;
  for (Cell* cell : _grid.GetActiveCells()) {
    bool isRegular = cell->ChipEntity && BonusUtils::IsRegular(_board.TypeIdOf(cell->ChipEntity));
    // Blocked cells take part only in a shadow shuffle.
    if (isRegular && (isShadow || !_board.IsCellBlocked(cell->Position))) cells.push_back(cell);
  }
  return cells;
}

// Without enough chips of any kind, trying again is no use.
int BoardShuffleFeature::AttemptsFor(const std::vector<Cell*>& cells) const {
  std::map<const ChipVariant*, int> counts;
  int most = 0;
  for (Cell* cell : cells) most = std::max(most, ++counts[_board.VariantOf(cell->ChipEntity)]);
  for (auto& combination : _level.Game->Combinations) {
    for (auto& shape : combination.Data()) {
      // Even the most common variant must be able to fill some shape. If each needs 3 chips and no
      // variant has more than 2, a single try is made instead of 100.
      if (shape.NeedChips() <= most) return ShakeTryCount;
    }
  }
  return 1;
}

bool BoardShuffleFeature::Rearrange(const std::vector<Cell*>& cells, int attempts) {
  // An order with a single move, to come back to if there is no better one.
  std::vector<EcsEntity> fallback;
  for (int attempt = 0; attempt < attempts; ++attempt) {
    _channels.ShufflesCount->Set(_channels.ShufflesCount->Value() + 1);
    // Goes on from the last order, not from the first one.
    ExchangePairs(cells);
    // A board with a match already on it counts as having no moves, however many there are.
    int moves = _board.HasReadyMatch() ? 0 : CountMoves();
    if (moves >= TargetPredicts) return true;
    // Fewer than two moves are left here, so this keeps the first order with exactly one.
    if (moves > 0 && fallback.empty()) std::ranges::transform(cells, std::back_inserter(fallback), &Cell::ChipEntity);
  }
  // `cells` has kept its order, as `ExchangePairs` shuffles a copy, so each index still means the
  // same cell. For a moment a chip can be in two cells, until the loop is through.
  for (size_t i = 0; i < fallback.size(); ++i) Put(fallback[i], *cells[i]);
  return !fallback.empty();
}

// Shuffles its own copy of the list and swaps neighbours in it. With five cells there are two
// pairs, and the fifth keeps its chip.
void BoardShuffleFeature::ExchangePairs(std::vector<Cell*> cells) {
  auto isBusy = [this](Cell* cell) {
    return _board.IsChipOnMove(cell->ChipEntity) || _level.Holding->IsOnHold(cell->ChipEntity) ||
           _level.SwapTrack->IsOnSwap(cell->Position);
  };
  ShuffleBy(_board.Chance, cells);
  for (size_t i = 0; i + 1 < cells.size(); i += 2) {
    // One busy chip spares its partner as well, since a swap needs both.
    if (isBusy(cells[i]) || isBusy(cells[i + 1])) continue;
    auto first = cells[i]->ChipEntity;
    Put(cells[i + 1]->ChipEntity, *cells[i]);
    Put(first, *cells[i + 1]);
  }
}

void BoardShuffleFeature::Put(EcsEntity chip, Cell& cell) {
  // Tells the listeners only of a real change, so putting a chip back where it is costs nothing.
  if (std::exchange(cell.ChipEntity, chip) != chip) _channels.ChipCoordUpdated->ExecuteEach(chip, cell.Position);
}

// Only as far as it matters.
int BoardShuffleFeature::CountMoves() {
  Board::Coords found;
  int moves = 0;
  // The plainest shapes are the likeliest to be there.
  auto& combinations = _level.Game->Combinations;
  for (auto combination = combinations.rbegin(); combination != combinations.rend(); ++combination) {
    for (auto& shape : combination->PreData()) {
      // A shape counts once, wherever it fits, so two places for the same shape are still one
      // move.
      if (_board.CheckBoard(shape, found) && ++moves == TargetPredicts) return moves;
    }
  }
  return moves;
}

bool BoardShuffleFeature::TransmuteChip(size_t amount) {
  Board::Coords found, misses;
  auto& combinations = _level.Game->Combinations;
  for (auto combination = combinations.rbegin(); combination != combinations.rend(); ++combination) {
    for (auto shape = combination->PreData().rbegin(); shape != combination->PreData().rend(); ++shape) {
      // A shape's corner may well be a hole.
      for (IntVec2 start : _grid.GetCoords()) {
        // Here a shape may fit in part: `found` gets the cells that agree and `misses` those that
        // don't. Without misses there is nothing to recolour.
        if (!_board.CheckBoard(*shape, start, found, &misses) || misses.empty()) continue;
        // The larger group stays: with one found and two missed, the two are kept and the one
        // changes. So the group to keep is never empty, which `TryRecolor` relies on.
        if (found.size() < misses.size()) std::swap(found, misses);
        if (misses.size() <= amount && TryRecolor(found, misses)) return true;
      }
    }
  }
  return false;
}

bool BoardShuffleFeature::TryRecolor(const Board::Coords& keep, const Board::Coords& change) {
  auto target = _world.GetComp<ChipRefactorComp>(_grid.ChipAt(keep.front())).Variant;
  auto isTarget = [&](IntVec2 coord) { return _board.VariantOf(_grid.ChipAt(coord)) == target.Get(); };
  auto isRegular = [this](IntVec2 coord) { return BonusUtils::IsRegular(_board.TypeIdOf(_grid.ChipAt(coord))); };
  // After a swap the cells to keep may be of different variants, and those to change may hold
  // bonuses. All is checked before the first chip changes, so a refusal leaves the board as it
  // was.
  if (!std::ranges::all_of(keep, isTarget) || !std::ranges::all_of(change, isRegular)) return false;
  for (IntVec2 coord : change) _board.ChangeChipVariant(coord, target);
  return true;
}

// Each chip is followed by the one that comes into the place it leaves. They are held until it is their turn, as they
// don't stand where the board has them.
void BoardShuffleFeature::PlanFlights(std::vector<Cell*> cells) {
  while (!cells.empty()) {
    // Ends when the chain comes back to a cell already taken or leaves the list. If the chip in A
    // stood at B, and the one in B at A, then A and B are planned and the next step finds A gone.
    for (Cell* cell = cells.front(); std::erase(cells, cell) > 0;) {
      auto chip = cell->ChipEntity;
      IntVec2 from = _world.GetComp<ChipRefactorComp>(chip).BoardPosition();
      // A chip that stays or is busy ends the chain; what is left of it starts a new one in the
      // outer loop.
      if (from == cell->Position || _board.IsChipOnMove(chip) || _level.SwapTrack->IsOnSwap(cell->Position)) break;
      _flights.push_back({chip, cell->Position, _level.Holding->Hold(chip)});
      cell = _grid.GetCell(from);
    }
  }
}

void BoardShuffleFeature::Run() {
  // At least one chip goes each time, even if the setting is 0, or the queue would never empty and
  // block later shuffles.
  for (int i = 0; i < std::max(1, _level.Game->ShuffleConfig.OnMoveChips) && !_flights.empty(); ++i) {
    auto [chip, to, isHeld] = _flights.front();
    _flights.pop_front();
    // Only a hold that was taken in `PlanFlights` is given back.
    if (isHeld) _level.Holding->Release(chip);
    _world.AddComp(chip, OnShuffleMark{to});
  }
}

}  // namespace match3
