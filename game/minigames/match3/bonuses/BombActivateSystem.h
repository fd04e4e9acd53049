#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"

namespace match3 {

// Bombs. After a fuse, one hits a square of five cells without its corners; a super bomb one of seven.
class BombActivateSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  // The chip is the bomb, or one that was turned into it.
  void AddBomb(IntVec2 coord, bool isSuper, BonusActivateType type, EcsEntity chip);

  void Run() override;

 private:
  struct Bomb {
    IntVec2 Coord;
    EcsEntity Chip;
    bool IsSuper, IsHeld;
    double ExplodeTime;
  };

  void Explode(const Bomb& bomb);
  void HitRow(const Bomb& bomb, int y, int reach);

  EcsFilter& _fuses = _world.Filter<Bomb>();
};

}  // namespace match3
