#pragma once

#include "game/minigames/match3/boosters/CellBoosterSystem.h"

namespace match3 {

// The brush: a wave runs along the row of a cell and then along its column, and does to each cell what a rocket would.
class BrushBoosterSystem final : public CellBoosterSystem {
 public:
  BrushBoosterSystem(const LevelCtx& level, Ctx ctx, float brushTime);

 private:
  void Apply(IntVec2 coord) override { RunWave(coord); }
  Task<> RunWave(IntVec2 start);
  // Answers with those that it may release.
  std::vector<EcsEntity> HoldChips(IntVec2 start);
  // Both ways at once, to the very edges.
  Task<> Sweep(IntVec2 start, IntVec2 axis);
  void Reach(const Ref<RocketAffectProcess>& process);

  const BrushConfig& _config = _level.Game->BrushConfig;
};

}  // namespace match3
