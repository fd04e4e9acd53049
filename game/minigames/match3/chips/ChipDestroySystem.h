#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// Lets the chips burst whose time has come.
class ChipDestroySystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  void Destroy(EcsEntity chip);
  void Burst(ChipRefactorComp& comp);

  EcsFilter& _doomed = _world.Filter<ChipRefactorComp, ChipDestroyMark>();
};

}  // namespace match3
