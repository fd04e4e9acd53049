#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/SwipeGesture.h"
#include "game/ui/quor/common/IInteractable.h"

namespace ui::quor {

// Tells when its object is flicked.
class UiSwipe final : public SwipeGesture, public IInteractable {
 public:
  struct SwipeEvent {
    // In degrees: up is 0, right 90, left -90.
    float Angle;
    SwipeDirection Direction;
  };

  Observable<SwipeEvent> Swiped() const { return _swiped; }

  bool Interactable() const override { return IsInteractable; }
  void SetInteractable(bool interactable) override { IsInteractable = interactable; }

 private:
  void Tell(float angle, SwipeDirection direction) override { _swiped.OnNext({angle, direction}); }

  Subject<SwipeEvent> _swiped{this};
};

}  // namespace ui::quor
