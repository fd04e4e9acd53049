#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Subject.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {

// Something to click on, with any button of the mouse.
class UIButton : public UIElement, public IPointerClickHandler {
 public:
  UIButton() { _isInteractable = true; }

  void Fields(engine::Fields& f) override { f("IsInteractable", _isInteractable); }

  // Tells each click that comes while it is interactable.
  Observable<> Clicked() const { return _clicked; }

  virtual void Click() {
    if (IsInteractable()) _clicked.OnNext();
  }

  void OnPointerClick(PointerEvent&) override { Click(); }
  bool TakesClicks() const override { return IsInteractable(); }

 private:
  Subject<> _clicked{this};
};

}  // namespace ui::zorvik
