#pragma once

#include "engine/streams/Command.h"
#include "game/core/view/DragGesture.h"
#include "game/core/view/SwipeGesture.h"

// How the older town's screens listen to fingers.
namespace core {

// Something to click on.
class UiButtonObsolete final : public UiComponent, public IPointerClickHandler {
 public:
  bool IsInteractable = true;

  void Fields(engine::Fields& f) override { f("IsInteractable", IsInteractable); }

  Observable<> Clicked() const { return _clicked; }
  void OnPointerClick(PointerEvent& event) override;

 private:
  Ref<Command<>> _clicked = New<Command<>>();
};

// Lets a rectangle follow the finger, and tells about it.
class UiDrag final : public DragGesture {
 public:
  Observable<DragState> Dragged() const { return _dragged; }

 private:
  void Tell(DragState state) override { _dragged->Execute(state); }

  Ref<Command<DragState>> _dragged = New<Command<DragState>>();
};

// Tells when its object is flicked: first the angle, then the direction.
class UiSwipe final : public SwipeGesture {
 public:
  Observable<float> SwipedAngle() const { return _swipedAngle; }
  Observable<SwipeDirection> SwipedDirection() const { return _swipedDirection; }

 private:
  void Tell(float angle, SwipeDirection direction) override;

  Ref<Command<float>> _swipedAngle = New<Command<float>>();
  Ref<Command<SwipeDirection>> _swipedDirection = New<Command<SwipeDirection>>();
};

}  // namespace core
