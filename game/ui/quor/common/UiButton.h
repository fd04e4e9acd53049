/*
 * Passes pointer clicks on to subscribers as long as one flag allows it. The flag is on at first,
 * can be set through the fields or SetInteractable, and is what TakesClicks answers.
 */
#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/common/IInteractable.h"

namespace ui::quor {

// Something to click on.
class UiButton final : public UiComponent, public IInteractable, public IPointerClickHandler {
 public:
  void Fields(engine::Fields& f) override { f("Interactable", _interactable); }

  // Tells each click that comes while it is interactable.
  Observable<> Clicked() const { return _clicked; }

  bool Interactable() const override { return _interactable; }
  void SetInteractable(bool interactable) override { _interactable = interactable; }

  void OnPointerClick(PointerEvent&) override {
    // Checked here as well as in TakesClicks, so a click that arrives while the flag is off is
    // dropped and not told later.
    if (_interactable) _clicked.OnNext();
  }
  bool TakesClicks() const override { return _interactable; }

 private:
  bool _interactable = true;
  Subject<> _clicked{this};
};

}  // namespace ui::quor
