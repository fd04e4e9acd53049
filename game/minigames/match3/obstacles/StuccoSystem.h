#pragma once

#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/obstacles/LayeredSystem.h"

namespace match3 {

// Lies under the chips and hinders none of them. What bursts on it scrapes a coat off.
class StuccoSystem final : public LayeredSystem<StuccoMark> {
 public:
  explicit StuccoSystem(const LevelCtx& level);

  void Run() override;

 private:
  void OnHit(IntVec2 coord);
  void ShowHit(IntVec2 coord, int layersLeft) override;

  // At this system's turn, only those of chips that a cube has turned into bonuses since the last frame.
  EcsFilter& _gone = _world.Filter<ChipDestroyedGameEvent>();
};

}  // namespace match3
