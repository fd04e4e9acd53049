#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/map/decors/DecorsConfig.h"

namespace engine {
class Camera;
}

namespace town::map {

class DecorContainerView;

// Shows a decor to the player: while its place is chosen, and when it has been put down.
class DecorFocusLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ICameraControl> CameraControl;
    Ref<engine::Camera> Camera;
    DecorFocusConfig Config;
  };

  explicit DecorFocusLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Moves the view just as far as it takes to have all of the decor above this height on the screen.
  void RaiseAbove(float screenHeight, const DecorContainerView& decor) const;
  // Has a decor give way and spring back, as if it had just been let go of.
  void Settle(const DecorContainerView& decor) const;
  // Takes the camera close to a decor that has been put down, gives the player time to look at it, and steps back.
  Task<> FocusPurchased(Ref<Transform> target, Vec3 offset);

 private:
  Ctx _ctx;
};

}  // namespace town::map
