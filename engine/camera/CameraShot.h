#pragma once

#include "engine/scene/Transform.h"

namespace engine {

// A way to film something: from where, seen from what it follows, and where in the picture what it looks at is to be.
// The `CameraOperator` carries it out while no other shot has a higher priority. All of it may change as it goes.
class CameraShot final : public Component {
 public:
  int Priority = 10;

  // Without one of the two, that much stays as this object has it.
  Ref<Transform> Follow, LookAt;

  // Seen from what is followed, whichever way that faces.
  Vec3 FollowOffset{0, 3, -6};
  // How many seconds it takes to catch up nearly all the way: to the side, up and forwards.
  Vec3 FollowDamping{0.5f, 0.5f, 0.5f};

  // The point to look at, seen from its object.
  Vec3 TrackedOffset{0, 0, 0};
  // Where that is to be in the picture, from (0, 0) to (1, 1).
  Vec2 ScreenPlace{0.5f, 0.5f};
  // As parts of the picture around that place: within the dead zone the camera doesn't turn at all, and it never lets
  // the point out of the soft one.
  Vec2 DeadZone{0, 0};
  Vec2 SoftZone{0.8f, 0.8f};
  Vec2 AimDamping{0.3f, 0.3f};

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
