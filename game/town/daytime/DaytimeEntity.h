#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/daytime/DaytimeConfig.h"

namespace town {

// Lets the day pass while it may and no onboarding runs. Otherwise the town rests at the initial time of day, and
// afterwards the day goes on where it had stopped.
class DaytimeEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DaytimeConfig> Config;
    std::function<float()> GetDeltaTime;
    Ref<ReadOnlyProperty<bool>> DaytimePlay;
    Ref<ReadOnlyProperty<bool>> IsOnboaringEnabled;
  };

  explicit DaytimeEntity(Ctx ctx);

 private:
  void OnDispose() override;
  void DecideWhetherToPlay();
  void Advance();

  Ctx _ctx;
  Ref<Property<float>> _daytime;
  bool _isPlaying = false;
  // Seconds since the first day's midnight: now, and when the light last changed.
  double _timer;
  double _lastUpdate;
};

}  // namespace town
