#pragma once

#include "engine/canvas/PointerEvent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/UiComponent.h"

namespace town::shop {

// A button in a row that is used again and again. It does what it was told last.
class ActionButton : public UiComponent, public IPointerClickHandler {
 public:
  std::function<void()> Handler;

  // A handler may give the button another one.
  void OnPointerClick(PointerEvent&) override { TryInvoke(std::function(Handler)); }
  void OnDestroy() override { Handler = nullptr; }
};

}  // namespace town::shop
