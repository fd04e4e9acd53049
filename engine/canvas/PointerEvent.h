#pragma once

#include "engine/base/Ref.h"
#include "engine/input/Pointer.h"

namespace engine {

class Camera;

// What a finger or the mouse does on a canvas. Handlers may pass it on to others; it stays the same object from the
// press to the release.
struct PointerEvent {
  int PointerId = 0;
  PointerButton Button = PointerButton::Primary;

  // In pixels of the screen. `Delta` is the way since the last event.
  Vec2 Position{0, 0};
  Vec2 PressPosition{0, 0};
  Vec2 Delta{0, 0};
  // How far the wheel was turned, in points of the canvas.
  Vec2 ScrollDelta{0, 0};

  // Set by what was moving until this press stopped it. The press then means nothing to a button that was under it.
  bool IsCatch = false;

  // The camera through which the pressed canvas is seen; empty for an overlay.
  Ref<Camera> PressCamera;
};

// Components that handle an event of some kind implement the interface of that name. An event goes to the nearest
// object, from what was touched upwards, that has a running handler, and there to all of them in their order. It goes
// no further.

class IPointerDownHandler {
 public:
  virtual ~IPointerDownHandler() = default;
  virtual void OnPointerDown(PointerEvent& event) = 0;
};

// Goes to what was pressed, wherever the pointer is now.
class IPointerUpHandler {
 public:
  virtual ~IPointerUpHandler() = default;
  virtual void OnPointerUp(PointerEvent& event) = 0;
};

// Pressed and released over the same thing, with nothing else having been dragged meanwhile.
class IPointerClickHandler {
 public:
  virtual ~IPointerClickHandler() = default;
  virtual void OnPointerClick(PointerEvent& event) = 0;
  // Whether a click does anything now.
  virtual bool TakesClicks() const { return true; }
};

// Comes at once with the press, to everything that a drag may go to: from what was touched up to the top.
class IInitializePotentialDragHandler {
 public:
  virtual ~IInitializePotentialDragHandler() = default;
  virtual void OnInitializePotentialDrag(PointerEvent& event) = 0;
};

// The event tells the place where the finger had gone so far that it was a drag. It may be farther by now.
class IBeginDragHandler {
 public:
  virtual ~IBeginDragHandler() = default;
  virtual void OnBeginDrag(PointerEvent& event) = 0;
};

// An object is dragged only if it has one of these.
class IDragHandler {
 public:
  virtual ~IDragHandler() = default;
  virtual void OnDrag(PointerEvent& event) = 0;
};

class IEndDragHandler {
 public:
  virtual ~IEndDragHandler() = default;
  virtual void OnEndDrag(PointerEvent& event) = 0;
};

class IScrollHandler {
 public:
  virtual ~IScrollHandler() = default;
  virtual void OnScroll(PointerEvent& event) = 0;
};

// Lets drags and turns of the wheel that aren't meant for its object go to the next one above that handles them.
// Without such a one, the object gets them all the same.
class IDragFilter {
 public:
  virtual ~IDragFilter() = default;
  virtual bool Wants(const PointerEvent& event) const = 0;
};

}  // namespace engine
