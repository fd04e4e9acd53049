#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {

// Something to click on.
class Button final : public Component, public IPointerClickHandler {
 public:
  // Its own wish; a group above may be against it.
  bool IsInteractable = true;

  void Fields(engine::Fields& f) override;

  Observable<> Clicked() const { return _clicked; }
  // Whoever has subscribed hears of no more clicks.
  void RemoveHandlers() { _clicked.Clear(); }

  // Does what a click would do, if one could.
  void Click();

  void OnPointerClick(PointerEvent& event) override;
  bool TakesClicks() const override;

 private:
  Subject<> _clicked{this};
};

}  // namespace engine
