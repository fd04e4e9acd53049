#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/widgets/HintWidget.h"

namespace minigames::flick {

class FoodItem;

// Says what the player should know: what is new in a level, then when there are fewer swipes than groceries, and why a
// level is lost.
class Adviser final : public BaseDisposable {
 public:
  struct Ctx {
    std::vector<Ref<FoodItem>> Foods;
    Ref<ReadOnlyProperty<int>> LevelMax, LevelProgress;
    // Stands there until the first swipe.
    frame::Hint Lesson;
    Ref<Property<frame::Hint>> Hint;
  };

  explicit Adviser(Ctx ctx);

 private:
  // Once nothing moves: what still flies may get into the bag.
  void CountUp();

  Ctx _ctx;
  int _collected = 0;
  double _movedAt = 0;
  bool _isTrapped = false;
};

}  // namespace minigames::flick
