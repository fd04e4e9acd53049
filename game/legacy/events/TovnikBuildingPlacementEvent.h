#pragma once

#include "game/legacy/events/GameEvent.h"

namespace legacy {

class CameraControl;

// Leads a newcomer who has chosen their first house to the spot where it belongs, and points there until they have
// placed it. Whoever leaves without that is led there the next time.
class TovnikBuildingPlacementEvent final : public GameEvent {
 public:
  struct Ctx {
    std::string BuildingBusinessId;
    // The name of the spot.
    std::string SpotId;

    // Tells of each building that the player chooses to place, by its business id.
    Observable<std::string> OnBuildingPlaceClick;
    Observable<> BuildingPurchased;
    Ref<ReadOnlyProperty<bool>> IsPlaceBuildingScreenActive;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    std::function<bool()> IsHardOnboardingComplete;

    // At a point of the map.
    std::function<void(Vec3)> ShowSpotArrow;
    std::function<void()> HideSpotArrow;
    std::function<void()> LockCloseButton;
    Ref<legacy::CameraControl> CameraControl;
  };

  explicit TovnikBuildingPlacementEvent(Ctx ctx);

 private:
  void OnRun() override;
  void Focus();
  void Finish(EventState state);

  Ctx _ctx;
  bool _isPointing = false;
};

}  // namespace legacy
