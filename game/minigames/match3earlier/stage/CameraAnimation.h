#pragma once

#include "engine/draw/Camera.h"
#include "engine/tweens/Tween.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// Lets the camera come down to the board as a level begins, and leave it as the level ends.
class CameraAnimation final : public BaseDisposable {
 public:
  struct Ctx {
    // Above the camera, which may be shaking.
    Ref<Transform> Slide;
    Ref<engine::Camera> Camera;
    Ref<LevelChannels> Channels;
    // Without that it is there at once, as a lesson or a trial wants it.
    bool IsComing = false;
  };

  explicit CameraAnimation(Ctx ctx);

  static constexpr float ArrivalTime = 0.6f;

 private:
  // Where none of the board can be seen.
  Vec3 Above() const;

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
