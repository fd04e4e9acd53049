#pragma once

#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"

namespace match3 {

// A hit sets off a bonus, and dooms any other chip.
class ChipActivateOrDestroySystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  EcsFilter& _hit =
      _world.Filter<ChipRefactorComp, ChipActivateOrDestroyMark>(Without<BonusActivateMark, ChipDestroyMark>());
};

}  // namespace match3
