#pragma once

#include "engine/tasks/Task.h"
#include "game/core/containers/Singleton.h"

namespace api {

// Notices every few seconds when the device has lost its network.
class InternetMonitor final : public core::SingletonPersistent<InternetMonitor> {
 public:
  // Whether the device is on any network, as far as it knows itself. If not, `ErrorHandler` hears of it.
  static bool Ping();
  static Task<> WhenReachable();

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  float _checkFrequency = 5;  // in seconds
  float _timer = 0;
};

}  // namespace api
