#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace network {

// Declares the network lost once it has been out of reach for too long, and there again as soon as it is. A short loss,
// as in a tunnel, is only logged.
class NetworkAvailabilityTrackLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Property<bool>> IsNetworkAvailable;
    float CheckThresholdSec = 0;
    float CheckIntervalSec = 0;
  };

  explicit NetworkAvailabilityTrackLogic(Ctx ctx);

 private:
  void Check();

  Ctx _ctx;
  std::optional<double> _firstNetworkLostTime;
  double _lastCheckTime = 0;
};

}  // namespace network
