#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"

namespace match3 {

// Turns a chip that was set off as an airplane into one, or into a group of them.
class AirplaneActivateSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  struct AirplaneActivatedMark {};

  void Launch(EcsEntity chip, const AirplaneActivateMark& mark);

  EcsFilter& _chips = _world.Filter<ChipRefactorComp, AirplaneActivateMark>(Without<AirplaneActivatedMark>());
};

}  // namespace match3
