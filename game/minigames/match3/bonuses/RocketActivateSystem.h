#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"
#include "game/minigames/match3/views/RocketFxView.h"

namespace match3 {

// Rockets. One announces its lines and then runs along them, cell by cell and to the very edge. What that does to a
// cell is up to those who listen.
class RocketActivateSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  void Run() override;

 private:
  // On the chip that one starts from, so that no second one does meanwhile. A nut or a canister outlasts it.
  struct RocketActivatedMark {};
  using Sweeps = std::vector<Ref<RocketAffectProcess>>;

  EcsEntity StartChipOf(EcsEntity request, const RocketActivateMark& rocket);
  Task<> HandleRocket(RocketActivateMark rocket, EcsEntity chip);
  Task<> HandleRocketActions(RocketActivateMark rocket, EcsEntity chip);
  void Announce(const RocketActivateMark& rocket, IntVec2 axis, const Ref<RocketFxView>& effect, Sweeps& sweeps);
  // False when all have reached the edge.
  bool Advance(const Sweeps& sweeps);

  EcsFilter& _requests = _world.Filter<RocketActivateMark>();
};

}  // namespace match3
