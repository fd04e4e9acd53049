#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::flick {

class FoodItem;

// Decides how a level ends: won with the last grocery in the bag, lost with the first one in a trap, or when the swipes
// are spent and nothing moves any more or too much time has passed.
class EndLevelLisener final : public BaseDisposable {
 public:
  struct Ctx {
    std::vector<Ref<FoodItem>> Foods;
    Observable<> SwipesEnded;
    // With whether it was won; once.
    Ref<Command<bool>> Finished;
  };

  explicit EndLevelLisener(Ctx ctx);

 private:
  void OnCollected();
  Task<> OnSwipeEnded();
  void End(bool isWon);

  Ctx _ctx;
  size_t _collected = 0;
  bool _isOver = false;
};

}  // namespace minigames::flick
