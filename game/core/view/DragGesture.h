#pragma once

#include "game/core/view/Gesture.h"

namespace core {

enum class DragState : uint8_t { Started, Dragging, Ended };
BOOST_DESCRIBE_ENUM(DragState, Started, Dragging, Ended)

// Lets a rectangle follow the finger.
class DragGesture : public Gesture {
 public:
  // The directions in which it may go.
  bool Horizontal = false;
  bool Vertical = false;

  void Fields(engine::Fields& f) override;

  // What moves; its own rectangle when no other was set.
  RectTransform& DragRect() const { return _dragRect ? *_dragRect : GetRect(); }

 protected:
  virtual void Tell(DragState state) = 0;

 private:
  void Begin() override;
  void Move(Vec2 way) override;
  void End() override;

  Ref<RectTransform> _dragRect;
};

}  // namespace core
