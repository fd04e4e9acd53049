#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::frame {

// Counts down to a moment, once a second and also while the game stands still.
class Countdown final : public BaseDisposable {
 public:
  struct Ctx {
    // In seconds of the clock's real time.
    double Moment = 0;
    // Called at once, and then every second, with what is left: "01:15", without the hours.
    std::function<void(const std::string& timeLeft)> Tick;
    std::function<void()> Completed;
  };

  explicit Countdown(Ctx ctx);

 private:
  Task<> Run();

  Ctx _ctx;
};

}  // namespace minigames::frame
