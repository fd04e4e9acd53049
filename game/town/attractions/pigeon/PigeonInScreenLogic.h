#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Payloads.h"
#include "game/town/attractions/pigeon/PigeonState.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::attractions {

// One round of the pigeon's game: taps fill a bar that drains by itself, the faster the fuller it is.
class PigeonInScreenLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // Whenever that tells of an awake pigeon, the round begins anew.
    Ref<ReadOnlyProperty<PigeonState>> PinataState;
    // From 0 to 1.
    Ref<Property<float>> Progress;
    Observable<> OnTap;
    // Once at most.
    std::function<void()> Won;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit PigeonInScreenLogic(Ctx ctx);

 private:
  void OnDispose() override;
  void StartUpdateProgress();
  void ChangePace();
  void RestartProgressTimer();
  void OnTap();

  Ctx _ctx;
  Ref<SerialDisposable> _progressTimer = AddTo(this, New<SerialDisposable>());
  Ref<SerialDisposable> _gameTimer = AddTo(this, New<SerialDisposable>());
  // For developers in a hurry.
  float _progressMultiplier = 1;
  float _decreaseSpeed = 0;
  int _decreaseIntervalMs = 0;
  bool _isWin = false;
  int _tapCount = 0;
  std::optional<DateTime> _startTapTime;
};

}  // namespace town::attractions
