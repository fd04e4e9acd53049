#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/covers/CoverSystem.h"

namespace match3 {

// Slime that blocks its cells, and takes one more after each turn in which none was cured. Any hit cures it, and so
// does a match beside it.
class InfectionSystem final : public CoverSystem {
 public:
  explicit InfectionSystem(const LevelCtx& level);

  void Run() override;

 private:
  // How much it would like a cell, by the chip that last came into it.
  struct InfectionTargetMark {
    int Lvl = 0;
  };

  void StartOn(const Cell& cell) override { SetInfected(cell, true); }
  void SetInfected(const Cell& cell, bool isInfected);

  void ListenForCures();
  void OnCombination(const std::vector<IntVec2>& coords, float delay);
  void Hit(IntVec2 coord);

  void OnUserTurnStarted();
  void Enlarge();
  std::vector<Cell*> BestTargets() const;

  const InfectionConfig& _config = _level.Game->InfectionConfig;
  EcsFilter& _infected = _world.Filter<InfectionMark>();
  // Matches whose cure is yet to come.
  int _combinationsOnHandle = 0;
  bool _isInTurn = false, _isAnyHit = false;
  int _quietFrames = 0;
};

}  // namespace match3
