#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace engine {
class ListScroller;
}

namespace ui::town {

// Tells where a list is scrolled to, whenever that changes while the list can be seen.
class ObserveScrollPositionLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ListScroller> Scroller;
    std::function<void(float position)> OnScrollUpdate;
  };

  explicit ObserveScrollPositionLogic(Ctx ctx);

 private:
  void Look();

  Ctx _ctx;
  // Nothing while the list can't be seen.
  std::optional<float> _position;
};

}  // namespace ui::town
