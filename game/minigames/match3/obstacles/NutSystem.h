#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

namespace match3 {

// Nuts fall like other chips, but only bonuses and boosters crack them, each hit a little more.
class NutSystem final : public ObstacleSystem {
 public:
  explicit NutSystem(const LevelCtx& level);

  void Run() override;

 private:
  void OnChipSpawned(EcsEntity chip);
  void OnHit(IntVec2 coord);
  void SetVisual(EcsEntity nut, int hp);
  void ShowHit(IntVec2 coord, int hp);
  bool IsNut(EcsEntity chip) const;

  const NutConfig& _config = _level.Game->NutConfig;
  EcsFilter& _damageable = _world.Filter<ChipRefactorComp, Hp>(Without<ChipDestroyMark>());
};

}  // namespace match3
