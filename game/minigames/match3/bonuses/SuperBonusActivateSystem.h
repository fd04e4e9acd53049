/*
 * Declares a board system that pairs a world filter over SuperBonus components with a shared bomb
 * system, so that Run has both at hand when it settles a pair.
 */
#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/bonuses/BombActivateSystem.h"

namespace match3 {

// Decides what two bonuses do that were swapped into each other.
class SuperBonusActivateSystem final : public BoardSystem {
 public:
  SuperBonusActivateSystem(const LevelCtx& level, Ref<BombActivateSystem> bombs)
      : BoardSystem(level), _bombs(std::move(bombs)) {}

  void Run() override;

 private:
  void HandleActivateSuperBonus(EcsEntity chip, const SuperBonus& pair);
  void FireCross(IntVec2 at, bool isWide);

  Ref<BombActivateSystem> _bombs;
  // Taken from the base class's world, which is ready by then because bases are built before
  // members.
  EcsFilter& _pairs = _world.Filter<SuperBonus>();
};

}  // namespace match3
