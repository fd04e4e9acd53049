#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"

namespace app {

struct AppFocusChangedEvent {
  bool IsFocused = false;
  // For how many seconds the player was away; 0 when they leave.
  float TimeDelta = 0;
};

// Tells when the game is put away and when it comes back.
class AppFocusMonitoringLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Command<AppFocusChangedEvent>> ApplicationFocusChanged;
  };

  explicit AppFocusMonitoringLogic(Ctx ctx);

 private:
  void HandleFocusChanged(bool isPaused);

  Ctx _ctx;
  double _lastUnfocusTime = 0;
};

}  // namespace app
