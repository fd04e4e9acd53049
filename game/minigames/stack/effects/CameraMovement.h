#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/stack/StackGameplayVariables.h"

namespace engine {
class Transform;
}

namespace minigames::stack {

// Lifts the camera with the tower, and follows the tower's top.
class CameraMovement final : public BaseDisposable {
 public:
  struct Ctx {
    // What the camera is fixed to.
    Ref<Transform> CameraView;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
    Ref<StackGameplayVariables> Variables;
  };

  explicit CameraMovement(Ctx ctx);

 private:
  // In shares of the way that is left, per second.
  static constexpr float LiftSpeed = 2, FocusSpeed = 1;

  void Move() const;
  // What lies far below fades.
  void PutTo(Vec3 position) const;

  Ctx _ctx;
};

}  // namespace minigames::stack
