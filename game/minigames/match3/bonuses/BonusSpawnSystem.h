#pragma once

#include "engine/ecs/EcsWorld.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// Puts the bonus of a match in the place of one of its chips.
class BonusSpawnSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override {
    for (auto order : _orders) {
      auto [position, variant] = _world.PeekComp<BonusSpawnComp>(order);
      _board.SpawnChip(position, variant, true);
      _channels.SpawnedBonus->ExecuteEach(position);
    }
  }

 private:
  EcsFilter& _orders = _world.Filter<BonusSpawnComp>();
};

}  // namespace match3
