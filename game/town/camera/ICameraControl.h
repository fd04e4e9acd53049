#pragma once

#include "engine/math/Easing.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"

namespace town {

template <class T>
struct CameraTween {
  T Target{};
  Easing TweenParams;
  // Without a duration the target is there at once.
  float Duration = 0;
};

// A timed move of the point that the camera looks at, of its distance, or of both.
struct TweenControlConfig {
  std::optional<CameraTween<Vec3>> PositionTween;
  std::optional<CameraTween<float>> DistanceTween;
  bool CompleteByTouch = false;
  std::function<void()> OnComplete;
  // Instead of `OnComplete`, when another mode takes over first. It must leave the camera alone.
  std::function<void()> OnInterrupted;
};

// A chase of something that moves, until it is disabled or one of these says so.
struct FollowControlConfig {
  Ref<Transform> Target;
  float Distance = 0;
  // The share of the remaining way that is covered in a second.
  float Speed = 0;
  // 0 for no limit.
  float Duration = 0;
  bool LimitByDragBounds = false;
  bool LimitByZoomBounds = false;
  bool CompleteByTouch = false;
  bool CompleteByDragBounds = false;
  bool CompleteByZoomBounds = false;
  std::function<void()> OnComplete;
};

// The usual tween: point and distance together, and no touch cuts it short.
struct CameraFlight {
  Vec3 Position{};
  float Distance = 0;
  float Duration = 0;
  engine::Ease Ease = engine::Ease::InOutQuad;
  // Whether the player has the camera back on arrival. Otherwise it stays there until a mode is set.
  bool ThenNavigate = true;
};

// The one way in which features move the town's camera. It is always in one mode, and each replaces the one before.
class ICameraControl {
 public:
  virtual ~ICameraControl() = default;

  // The camera stays where it is.
  virtual void SetNoControl() = 0;
  // The player moves it.
  virtual void SetNavigationControl() = 0;
  virtual void SetTweenControl(TweenControlConfig config) = 0;
  virtual void SetFollowControl(FollowControlConfig config) = 0;
  // At once, and in any mode.
  virtual void SetDistance(float distance) = 0;

  // Ends in any case: with true on arrival, which without a duration is at once, and with false when another mode has
  // taken over.
  Task<bool> Fly(const CameraFlight& flight);
};

}  // namespace town
