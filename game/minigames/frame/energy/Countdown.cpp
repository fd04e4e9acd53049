/*
 * Measures what is left against the real clock on each round, so late wake-ups don't add up, and
 * ends without `Completed` when disposed of.
 */
#include "game/minigames/frame/energy/Countdown.h"

#include "engine/frame/Clock.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::frame {

Countdown::Countdown(Ctx ctx) : _ctx(std::move(ctx)) { Run(); }

Task<> Countdown::Run() {
  for (double left; (left = _ctx.Moment - The<Clock>().RealTime()) > 0;) {
    int seconds = int(left);
    // Fractions and hours are dropped: 3675.9 seconds show as 01:15.
    TryInvoke(_ctx.Tick, fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60));
    // The tick itself may have disposed of this.
    if (IsDisposed()) co_return;
    // The last one ends with the moment.
    co_await Delay(float(std::min(1.0, left)), TimeKind::Real);
    if (IsDisposed()) co_return;
  }
  TryInvoke(_ctx.Completed);
}

}  // namespace minigames::frame
