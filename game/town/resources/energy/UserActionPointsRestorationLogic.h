#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/data/player/ActionPoints.h"
#include "game/town/resources/IUserResources.h"

namespace town {

// Lets energy return between two reads, as it does at the backend: a point in each period, up to the capacity.
class UserActionPointsRestorationLogic final : public BaseDisposable {
 public:
  explicit UserActionPointsRestorationLogic(Ref<IUserResources> resources);

  // Nothing while no point is on its way.
  Ref<ReadOnlyProperty<std::optional<DateTime>>> NextRestorationTimeUtc() const { return _nextRestorationTimeUtc; }
  bool IsTimerRunning() const { return bool(_restorationTimer); }
  int Capacity() const { return _capacity; }

  // Goes by this record from now on.
  void Follow(const data::ActionPoints& energy);
  void StopRestorationTimer();

 private:
  void StartRestorationTimer();
  void UpdateActionPoints();

  Ref<IUserResources> _resources;
  int _capacity = 0;
  // In seconds of real time.
  double _nextPointRestoredAt = 0, _restorePeriod = 0;
  Ref<IDisposable> _restorationTimer;
  Ref<Property<std::optional<DateTime>>> _nextRestorationTimeUtc =
      AddTo(this, New<Property<std::optional<DateTime>>>());
};

}  // namespace town
