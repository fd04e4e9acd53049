#pragma once

#include "engine/ecs/EcsWorld.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/views/CameraShakeView.h"

namespace match3 {

// Shakes the camera for whoever asks. Of the requests that come together, the strongest counts.
class CameraShakeSystem final : public BoardSystem {
 public:
  CameraShakeSystem(const LevelCtx& level, Ref<CameraShakeView> view) : BoardSystem(level), _shaker(std::move(view)) {}

  void Run() override;

 private:
  Task<> ShakeWithDelay(CameraShakeReq shake);

  Ref<CameraShakeView> _shaker;
  EcsFilter& _requests = _world.Filter<CameraShakeReq>();
  float _lastIntensity = 0;
};

}  // namespace match3
