#pragma once

#include "engine/input/Pointer.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/flick/food/FoodItem.h"

namespace minigames::flick {

// Turns swipes into flicks: it picks up the grocery at which the finger comes down, and throws it along the finger's
// way when that goes up.
class ClickableMediator final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> InPause;
    std::function<bool()> HasNoMoves;
  };
  // The least way that means a flick.
  static constexpr float MinForce = 75;
  // What is held, and the force with which it would fly now. Without a grocery there is nothing to aim.
  struct Aim {
    Ref<FoodItem> Food;
    Vec2 Force{0, 0};

    bool operator==(const Aim&) const = default;
  };

  explicit ClickableMediator(Ctx ctx);

  // Throws as a finger would that takes this way on the screen, in points. Nothing flies, and nothing counts, when the
  // way is too short, for which the grocery only wobbles, or when it can't move.
  void Flick(const Ref<FoodItem>& food, Vec2 way);

  const Ref<Property<Aim>> Aiming = AddTo(this, New<Property<Aim>>());
  Observable<Ref<FoodItem>> NewTargetClicked() const { return _newTargetClicked; }
  Observable<> SwipedItem() const { return _swipedItem; }

 private:
  void FollowFinger();
  void PickUp(Vec2 position);
  void Drop();

  Ctx _ctx;
  Ref<FoodItem> _held;
  Subject<Ref<FoodItem>> _newTargetClicked{this};
  Subject<> _swipedItem{this};
};

}  // namespace minigames::flick
