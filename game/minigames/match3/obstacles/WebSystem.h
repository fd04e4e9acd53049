#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/obstacles/LayeredSystem.h"

namespace match3 {

// Holds chips like tape, but only its last layer lets them be matched.
class WebSystem final : public BlockingSystem<WebMark, EraseWebReq, CellBlockerType::Web> {
 public:
  explicit WebSystem(const LevelCtx& level)
      : BlockingSystem(level, level.Game->WebConfig, {LockCode::Web1, LockCode::Web2}) {}

 private:
  void ShowHit(IntVec2 coord, int) override {
    ShowEffect(_view.WebDestroyFx, coord);
    _level.Audio->Obstacle(ObstacleSound::Web);
  }
};

}  // namespace match3
