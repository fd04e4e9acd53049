#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/ecs/EcsWorld.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/airplanes/AirplaneMoveProc.h"
#include "game/minigames/match3/airplanes/AirplaneTargetSystem.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/bonuses/BombActivateSystem.h"
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/stage/BoundsVolumes.h"

namespace match3 {

// Flies the airplanes. Each hits its neighbours when it takes off, and where it lands it hits the chip or drops what it
// carries. One whose target goes meanwhile picks another.
class AirplaneMoveSystem final : public BoardSystem {
 public:
  struct Links {
    Ref<AirplaneTargetSystem> Targets;
    Ref<BombActivateSystem> Bombs;
    // What the paths keep within, if they can.
    Ref<BoxBounds> CameraBounds;
  };

  AirplaneMoveSystem(const LevelCtx& level, Links links) : BoardSystem(level), _links(std::move(links)) {}

  void Run() override;

 private:
  std::optional<Vec2> TargetPointOf(AirplaneMoveProc& plane);
  void Move(AirplaneMoveProc& plane, Vec2 target);
  void Show(AirplaneMoveProc& plane, Vec2 target);
  void TakeOff(AirplaneMoveProc& plane);
  void End(const AirplaneMoveProc& plane);
  void Land(const AirplaneMoveProc& plane, Vec2 target);
  bool TryDropCargo(std::string_view id, const Cell& cell);
  EcsEntity Affect(const AirplaneMoveProc& plane, IntVec2 coord, bool hits);
  void Jolt(float duration);

  Links _links;
  const AirplaneConfig& _config = _level.Game->AirplaneConfig;
  EcsFilter& _planes = _world.Filter<AirplaneMoveProc>();
};

}  // namespace match3
