#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Dictionary.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/map/Meta.h"
#include "game/town/attractions/architect/IArhitector.h"
#include "game/town/camera/ICameraControl.h"

namespace engine {
class Animator;
}

namespace town::attractions {

// The architect who greets a new player. He stands in the centre, once there is one, for as long as the onboarding
// runs.
class ArhitectorEntity final : public BaseDisposable, public IArhitector {
 public:
  struct Ctx {
    Ref<ReadOnlyDictionary<data::DistrictType, int>> PlacedDistrictTypes;
    Ref<ReadOnlyProperty<bool>> IsOnboardingEnabled;
    Ref<ICameraControl> CameraControl;
    Ref<Command<bool>> SetInputLocked;
    float ZoomDurationSec = 0;
    float ZoomDistance = 0;
    // Without one, the camera looks at his feet.
    Ref<Transform> ArhitectorFocusPoint;
  };

  explicit ArhitectorEntity(Ctx ctx);

  bool IsGreating() const override { return _isGreating; }
  void SetGreating(bool isGreating) override;
  Task<> Zoom() override;

 private:
  Task<> Initialize();

  Ctx _ctx;
  Ref<Animator> _arhitectorAnimator;
  bool _isGreating = false;
  Task<> _initialization;
};

}  // namespace town::attractions
