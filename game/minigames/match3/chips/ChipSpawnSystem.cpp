/*
 * Fills the board once in `Init`, then feeds the spawners on every `Run`. New chips are read in
 * order from a shuffled bag, which is shuffled again in place when it runs out, so its contents
 * stay the same for the whole level. Each spawner keeps the time before which it must not spawn,
 * and that time is pushed on for as long as something is in its way.
 */
#include "game/minigames/match3/chips/ChipSpawnSystem.h"

#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/ShuffleBy.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/levels/LevelTokens.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

ChipSpawnSystem::ChipSpawnSystem(const LevelCtx& level, int seed) : BoardSystem(level), _random(seed) {
  Log::Info("CURRENT SEED: {}", seed);
}

void ChipSpawnSystem::Init() {
  constexpr double ShuffleDelay = 2;
  FillBag();
  for (IntVec2 point : _level.Config->SpawnPoints) _spawners.push_back({point});
  for (Cell* cell : _grid.GetActiveCells()) {
    auto piece = _level.Config->PieceTypes.At(cell->Position);
    if (piece == LegacyPieceType::None) continue;
    auto variant = _level.Game->FindVariant(ConvertToName(piece));
    // A piece without a variant of its name becomes the first chip type, so `ChipTypes` must not
    // be empty.
    _board.SpawnChip(cell->Position, variant ? variant : _level.Game->ChipTypes.at(0));
  }
  _checkTime = Now() + ShuffleDelay;
}

void ChipSpawnSystem::FillBag() {
  auto& weights = _level.Config->DropChance;
  for (auto& variant : _level.Game->ChipTypes) {
    // The variant's own `Probability` holds unless the level has a weight for the piece code of
    // the same name. A weight of 3 puts three references into the bag, and 0 keeps the kind out of
    // it.
    int weight = variant->Probability;
    for (size_t code = 1; code < weights.size(); ++code) {
      bool isPiece = LevelTokens::Pieces.at(code) != ' ';
      if (isPiece && ConvertToName(LegacyPieceType(code)) == variant->TypeId()) weight = weights[code];
    }
    _bag.insert(_bag.end(), weight, variant);
  }
  ShuffleGenerationQueue();
}

void ChipSpawnSystem::ShuffleGenerationQueue() {
  _drawn = 0;
  ShuffleBy(_random, _bag);
}

const Ref<ChipVariant>& ChipSpawnSystem::GetNextRandomChip() {
  // The index moves before it is read, and a reshuffle sets it back to 0, so `_bag.at` stays in
  // range for any bag that isn't empty.
  if (++_drawn >= _bag.size()) ShuffleGenerationQueue();
  return _bag.at(_drawn);
}

void ChipSpawnSystem::CheckForReadyMatch() {
  if (!_checkTime || Now() < *_checkTime) return;
  // Cleared before anything else happens, so the check is made once in a level.
  _checkTime.reset();
  if (_board.HasReadyMatch()) _channels.StartShuffle->Execute(true);
}

void ChipSpawnSystem::Run() {
  CheckForReadyMatch();
  double now = Now();
  int waiting = 0;
  for (auto& [position, nextSpawn] : _spawners) {
    bool isPutOff =
        _grid.ChipAt(position) || _level.SwapTrack->IsOnSwap(position) || _channels.WasCombinationCatch->Value();
    if (!isPutOff && now <= nextSpawn + Clock::Rounding) {
      ++waiting;
      continue;
    }
    if (!isPutOff) {
      auto chip = _board.SpawnChip(position, GetNextRandomChip());
      _world.GetComp<ChipRefactorComp>(chip).View->Enter(_level.Config->Gravity);
    }
    // Reached after a spawn and also when the spawner is put off, so the delay counts from the
    // last run in which the cell was taken, not from the last spawn.
    nextSpawn = now + _view.SpawnDelay;
  }
  // Counts just the free spawners whose delay still runs: those put off, or done spawning in this
  // run, are not in it.
  _channels.ChipsOnSpawn->Set(waiting);
}

}  // namespace match3
