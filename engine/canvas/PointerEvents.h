#pragma once

#include "engine/base/Runtime.h"
#include "engine/canvas/PointerEvent.h"

namespace engine {

class SceneObject;

// Turns what fingers and the mouse do into events for the components on the canvases.
class PointerEvents final : public Module {
 public:
  // A finger that goes no farther than this is still, in points of the canvas.
  static constexpr float DragThreshold = 8;
  // How far a notch of the mouse wheel scrolls.
  static constexpr float PointsPerNotch = 50;

  PointerEvents();

  // Lets go of everything that is pressed, without a click.
  void TakeAllFingers();
  // The same for the buttons on an object and below it, as when that has become something else under the finger.
  void TakeFromButtonsOn(const SceneObject& object);
  // Whether a press that ends at this moment does so because the finger was taken away, and not lifted: the player
  // means nothing by it.
  bool IsTakingAway() const { return _isTakingAway; }
  // Whether all were taken in this frame. Whoever decides at its end on a finger that was lifted in it may be too late:
  // another one has led the player elsewhere.
  bool HasTakenAll() const { return _hasTakenAll; }

 private:
  // One finger or button, from its press to its release.
  struct Press : Object {
    PointerEvent Event;
    Ref<SceneObject> Pressed;  // got the press, and will get the release
    Ref<SceneObject> Clickable;
    Ref<SceneObject> Draggable;
    bool IsDragging = false;
    // Where it was pressed, in the space of what can be clicked.
    std::optional<Vec3> Spot;
  };

  void Update();
  void Follow(const Pointer& pointer);
  void Begin(const Pointer& pointer);
  void Drag(Press& press);
  // Answers whether the finger has gone far enough.
  bool BeginDrag(Press& press);
  // A list that is dragged or stopped takes the finger away from the button on which it was put.
  void TakeFromButton(Press& press);
  void End(Press& press, bool isClick);
  static Vec2 ReleasedAt(const Press& press, const SceneObject& clickable);
  void Scroll();

  std::vector<Ref<Press>> _presses;
  bool _isTakingAway = false;
  bool _hasTakenAll = false;
  // A frame has one click at most: the screen must get to answer it, if only by locking the input, before the next.
  bool _hasClicked = false;
};

}  // namespace engine
