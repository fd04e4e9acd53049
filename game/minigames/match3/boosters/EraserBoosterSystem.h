#pragma once

#include "game/minigames/match3/boosters/CellBoosterSystem.h"

namespace match3 {

// The eraser: one hit on one cell. What that does is up to those who listen.
class EraserBoosterSystem final : public CellBoosterSystem {
 public:
  EraserBoosterSystem(const LevelCtx& level, Ctx ctx, float eraseTime)
      : CellBoosterSystem(level, std::move(ctx),
                          {.FxTemplate = level.Game->EraserConfig.FxTemplate,
                           .PlaySound = &IAudio::Eraser,
                           .Time = eraseTime,
                           .Share = 0.8f}) {}

 private:
  void Apply(IntVec2 coord) override { _channels.EraserAffectedCell->ExecuteEach(coord); }
};

}  // namespace match3
