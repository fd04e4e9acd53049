#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/bonuses/BombActivateSystem.h"

namespace match3 {

// Hands each bonus that was set off to the system of its kind, and counts those that are still on the board.
class BonusActivateSystem final : public BoardSystem {
 public:
  BonusActivateSystem(const LevelCtx& level, Ref<BombActivateSystem> bombs)
      : BoardSystem(level), _bombs(std::move(bombs)) {}

  bool IsActivatedBonus(EcsEntity chip) const {
    return _board.IsActivatable(chip) && _world.HasComp<BonusActivateMark>(chip);
  }

  void Run() override;

 private:
  struct BonusActivated {};

  void Activate(EcsEntity chip, const BonusActivateMark& mark);

  Ref<BombActivateSystem> _bombs;
  EcsFilter& _new = _world.Filter<ChipRefactorComp, BonusActivateMark>(Without<BonusActivated>());
  EcsFilter& _activated = _world.Filter<BonusActivated>();
};

}  // namespace match3
