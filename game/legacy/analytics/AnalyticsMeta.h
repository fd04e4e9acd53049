#pragma once

#include "engine/base/Log.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Reports the older town's exceptions, and a heartbeat from when it is known whether the player subscribes. Lasts as
// long as the game.
class AnalyticsMeta final : public BaseDisposable {
 public:
  // Under which the preferences count how often the game was started.
  static constexpr std::string_view SessionIdPrefsKey = "SESSION_ID";

  struct Ctx {
    // Seconds from one heartbeat to the next.
    float HeartbeatRate = 0;
  };

  explicit AnalyticsMeta(Ctx ctx);

 private:
  void HandleUserGlintraInfo(const Json& info);
  void HandleLog(const LogEntry& entry);
  void SendHeartbeat();

  Ctx _ctx;
  bool _isReporting = false;
};

}  // namespace legacy
