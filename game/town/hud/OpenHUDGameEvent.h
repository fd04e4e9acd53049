#pragma once

#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/gameevents/IGameEvent.h"

namespace town {

// Brings the HUD up once nothing more urgent wants the screen.
class OpenHUDGameEvent final : public BaseGameEvent {
 public:
  struct Ctx {
    std::function<void()> OpenHud;
  };

  explicit OpenHUDGameEvent(Ctx ctx) : _ctx(std::move(ctx)) { SetReady(true); }

  Task<> Run() override {
    co_await DelayFrames(1);
    if (IsDisposed()) co_return;
    TryInvoke(_ctx.OpenHud);
    Finish();
  }

 private:
  Ctx _ctx;
};

}  // namespace town
