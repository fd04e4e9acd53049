/*
 * Runs the brush as a wave of rocket events over the row and then the column of the tapped cell.
 * RunWave hits the start, holds the rest of the column, sweeps both axes in turn and releases what
 * it held. Each step goes through Reach, which paints the cell and sends the event that other
 * systems answer with hits.
 */
#include "game/minigames/match3/boosters/BrushBoosterSystem.h"

#include "game/minigames/match3/views/DestroyFxView.h"

namespace match3 {

BrushBoosterSystem::BrushBoosterSystem(const LevelCtx& level, Ctx ctx, float brushTime)
    : CellBoosterSystem(level, std::move(ctx),
                        {.FxTemplate = level.Game->BrushConfig.FxTemplate,
                         .PlaySound = &IAudio::Brush,
                         .Time = brushTime,
                         .Share = 0.2f,
                         .CarpetAllow = true}) {}

Task<> BrushBoosterSystem::RunWave(IntVec2 start) {
  // It counts as a rocket, so that the level isn't judged in the middle of it.
  auto& running = *_channels.ActiveRockets;
  // Raised before the first hit and lowered only after the last release, so that the count covers
  // all pauses of the wave.
  running.Set(running.Value() + 1);
  // A zero direction marks the start cell, which the sweeps never visit because they step before
  // they reach.
  Reach(New<RocketAffectProcess>(start, IntVec2(0)));
  auto held = HoldChips(start);
  co_await Sweep(start, Directions::Right);
  co_await After(int(1000 * _config.TimeBetweenAxis));
  co_await Sweep(start, Directions::Up);
  for (auto chip : held) _level.Holding->Release(chip);
  running.Set(running.Value() - 1);
}

std::vector<EcsEntity> BrushBoosterSystem::HoldChips(IntVec2 start) {
  std::vector<EcsEntity> held;
  for (int y = 0; y < _grid.Size().y; ++y) {
    auto chip = _grid.ChipAt({start.x, y});
    // The start has just been hit and needn't wait. A chip whose hold is refused isn't listed, so
    // it isn't released later.
    if (y != start.y && _level.Holding->Hold(chip)) held.push_back(chip);
  }
  return held;
}

Task<> BrushBoosterSystem::Sweep(IntVec2 start, IntVec2 axis) {
  std::array processes{New<RocketAffectProcess>(start, -axis), New<RocketAffectProcess>(start, axis)};
  // Goes on as long as either side moved. From x = 1 in a row of four, the first step reaches 0
  // and 2, the second only 3, and the third finds nothing and ends it.
  for (bool goesOn = true; std::exchange(goesOn, false);) {
    co_await After(int(1000 * _config.TimeBetweenDestroyChips));
    for (auto& process : processes) {
      if (!_grid.IsCoordInGridBounds(process->Coord + process->Dir)) continue;
      process->Coord += process->Dir;
      Reach(process);
      goesOn = true;
    }
  }
}

void BrushBoosterSystem::Reach(const Ref<RocketAffectProcess>& process) {
  // A hole gets no paint, but its event is still sent and the wave passes over it.
  if (_grid.GetCell(process->Coord))
    _level.Effects->Show(_config.StrokeFx, Vec3(process->Coord, 0))->Play(_config.PaintColor);
  _channels.RocketAffected->ExecuteEach(process);
}

}  // namespace match3
