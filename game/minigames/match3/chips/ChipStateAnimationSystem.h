#pragma once

#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Lets bonuses fidget, unless an obstacle keeps them still.
class ChipStateAnimationSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  EcsFilter& _animated = _world.Filter<ChipRefactorComp, ChipStateAnimationComp>();
};

}  // namespace match3
