#pragma once

#include "game/minigames/match3/boosters/BoosterFx.h"
#include "game/minigames/match3/boosters/BoosterSystem.h"

namespace match3 {

// The base of the brush and the eraser: one tap spends it, it is shown at work on that cell, and then it takes effect.
class CellBoosterSystem : public BoosterSystem {
 public:
  struct Tool {
    Ref<BoosterFx> FxTemplate;
    void (IAudio::*PlaySound)();
    // How many seconds it is shown, and after which share of them it takes effect.
    float Time = 0, Share = 0;
    // Whether carpet alone makes a cell a target.
    bool CarpetAllow = false;
  };

  CellBoosterSystem(const LevelCtx& level, Ctx ctx, Tool tool)
      : BoosterSystem(level, std::move(ctx)), _tool(std::move(tool)) {}

 protected:
  virtual void Apply(IntVec2 coord) = 0;

 private:
  bool IsTarget(IntVec2 coord) const override;
  void OnTargetTapped(IntVec2 coord) override { Perform(coord); }
  Task<> Perform(IntVec2 coord);

  Tool _tool;
};

}  // namespace match3
