/*
 * Turns the states of a drag gesture into a stream: Tell passes each one to the subscribers of
 * Dragged. Interactable has no flag of its own but uses the gesture's IsInteractable, so the two
 * can't disagree.
 */
#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/DragGesture.h"
#include "game/ui/quor/common/IInteractable.h"

namespace ui::quor {

// Lets a rectangle follow the finger, and tells about it.
class UiDrag final : public DragGesture, public IInteractable {
 public:
  struct DragEvent {
    DragState State;
  };

  Observable<DragEvent> Dragged() const { return _dragged; }

  bool Interactable() const override { return IsInteractable; }
  void SetInteractable(bool interactable) override { IsInteractable = interactable; }

 private:
  void Tell(DragState state) override { _dragged.OnNext({state}); }

  Subject<DragEvent> _dragged{this};
};

}  // namespace ui::quor
