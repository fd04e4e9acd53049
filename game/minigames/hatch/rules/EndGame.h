#pragma once

#include "engine/streams/Property.h"
#include "game/minigames/hatch/rules/Slots.h"

namespace minigames::hatch {

// Decides a level, once: it is won when all slots are open, and lost when its time is up.
class EndGame final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<hatch::Slots> Slots;
    float TotalTime = 0;
    // In the game's time, so that it stands still in a pause.
    Ref<Property<float>> TimeLeft;
  };

  explicit EndGame(Ctx ctx);

  // With whether the level was won.
  Observable<bool> IsWinnedGame() const { return _isWinnedGame; }

 private:
  void CountDown();
  void End(bool isWon);

  Ctx _ctx;
  bool _isOver = false;
  Subject<bool> _isWinnedGame{this};
};

}  // namespace minigames::hatch
