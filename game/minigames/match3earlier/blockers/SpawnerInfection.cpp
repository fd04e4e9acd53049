/*
 * Switches between a resting and a moving board, and compares the number of infected cells across
 * each stretch of movement. A swap or a restless board starts one and notes the count; Swapped
 * adds up the moves; half a second of rest ends it. If the count hasn't dropped, one cell for each
 * move is queued, and Update infects them one by one.
 */
#include "game/minigames/match3earlier/blockers/SpawnerInfection.h"

#include "engine/random/Random.h"
#include "engine/streams/Timers.h"

namespace minigames::match3earlier {

SpawnerInfection::SpawnerInfection(Ctx ctx) : _ctx(std::move(ctx)) {
  _previousInfectionCount = GetInfectedCells().size();
  _isActive = _previousInfectionCount > 0;
  // Without infection at the start nothing is subscribed, so one that is spawned later doesn't
  // grow. Once _isActive is false, it stays so.
  if (!_isActive) return;
  // Comes before Swapped, which counts the move: the other way round, the reset would wipe it out.
  AddTo(this, _ctx.Channels->Swapping->Subscribe([this] {
    if (_isActive && _isFieldStatic) ProcessStaticToMoving();
  }));
  AddTo(this, _ctx.Channels->Swapped->Subscribe([this] {
    if (_isActive && !_isFieldStatic) ++_fieldMovingTurns;
  }));
  AddTo(this, EveryFrame().Subscribe([this] { Update(); }));
}

void SpawnerInfection::Update() {
  constexpr float Rest = 0.5f;
  if (!_isActive) return;
  bool isStatic = _ctx.Channels->AirplanesInFlight->Value() == 0 && _ctx.Board->IsStatic();
  _fieldIsStaticTimer = isStatic ? _fieldIsStaticTimer + The<Clock>().DeltaTime() : 0;
  // Airplanes and falling pieces can stir the board without a swap. No move is counted then, so
  // nothing new is queued.
  if (!isStatic && _isFieldStatic) ProcessStaticToMoving();
  if (!_isFieldStatic && _fieldIsStaticTimer > Rest) ProcessMovingToStatic();
  if (_isFieldStatic) ProcessEnqueuedSpawns();
}

void SpawnerInfection::ProcessStaticToMoving() {
  _previousInfectionCount = GetInfectedCells().size();
  _isActive = _previousInfectionCount > 0;
  _fieldMovingTurns = 0;
  _fieldIsStaticTimer = 0;
  _isFieldStatic = false;
}

void SpawnerInfection::ProcessMovingToStatic() {
  _isFieldStatic = true;
  size_t count = GetInfectedCells().size();
  _isActive = count > 0;
  // Two infections before and one after mean that one was cured, so the moves made since bring no
  // growth.
  if (!_isActive || count < _previousInfectionCount) return;
  auto cells = GetInfectableCells();
  // The cells are listed once, so a new infection doesn't spread further in the same round. Two
  // moves with one open neighbour give one infection, and the second move is lost.
  for (int turns = std::exchange(_fieldMovingTurns, 0); turns > 0 && !cells.empty(); --turns) {
    auto next = cells.begin() + The<Random>().Int(0, int(cells.size()));
    _infectionsToSpawn.push_back(*next);
    cells.erase(next);
  }
}

void SpawnerInfection::ProcessEnqueuedSpawns() {
  constexpr float Interval = 0.2f;
  if (_infectionsToSpawn.empty() || _fieldIsStaticTimer <= Interval) return;
  IntVec2 cell = _infectionsToSpawn.front();
  _infectionsToSpawn.pop_front();
  // Another piece may have come there since.
  if (!CanInfectCell(cell)) return;
  _ctx.Blockers->Spawn(cell, LockCellType::Infected_3);
  _fieldIsStaticTimer = 0;
  _ctx.Channels->InfectionSpawned->ExecuteEach();
  _ctx.Falling->TellWhenSettled();
}

std::vector<IntVec2> SpawnerInfection::GetInfectedCells() const {
  auto cells = _ctx.Board->Coords();
  std::erase_if(cells, [this](IntVec2 cell) { return _ctx.Board->BlockerAt(cell) != LockCellType::Infected_3; });
  return cells;
}

std::vector<IntVec2> SpawnerInfection::GetInfectableCells() const {
  std::vector<IntVec2> cells;
  for (IntVec2 infected : GetInfectedCells()) {
    for (IntVec2 side : Directions::Sides) {
      IntVec2 cell = infected + side;
      // A cell between two infections is listed once, so it is no likelier than others, and one
      // that is still queued isn't drawn again.
      bool isListed = std::ranges::count(cells, cell) + std::ranges::count(_infectionsToSpawn, cell) > 0;
      if (!isListed && CanInfectCell(cell)) cells.push_back(cell);
    }
  }
  return cells;
}

bool SpawnerInfection::CanInfectCell(IntVec2 coord) const {
  auto& piece = _ctx.Board->GetPiece(coord);
  auto kind = _ctx.Board->BlockerAt(coord);
  bool isOpen = kind == LockCellType::None_0 || kind == LockCellType::Carpet_4;
  return isOpen && piece && !IsBlock(piece->Type) && !IsBonus(piece->Type) && !piece->IsMarkedDestroy();
}

}  // namespace minigames::match3earlier
