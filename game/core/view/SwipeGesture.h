#pragma once

#include "game/core/view/Gesture.h"

namespace core {

enum class SwipeDirection : uint8_t { Unknown, Left, Right, Up, Down };
BOOST_DESCRIBE_ENUM(SwipeDirection, Unknown, Left, Right, Up, Down)

inline bool IsSideways(SwipeDirection direction) {
  return direction == SwipeDirection::Left || direction == SwipeDirection::Right;
}

// Notices a flick: a finger that leaves the screen while it is moving fast, however short its way was.
class SwipeGesture : public Gesture {
 public:
  // The least way in a sixtieth of a second, in points of a canvas that fills the screen.
  float MinDelta = 0;

  void Fields(engine::Fields& f) override;

  // Up is 0 degrees, right 90, left -90.
  static SwipeDirection GetSwipeDirection(float angle);
  static bool IsSwipedUp(float angle, float range) { return IsAngleInCone(angle, 0, range); }
  static bool IsSwipedRight(float angle, float range) { return IsAngleInCone(angle, 90, range); }
  static bool IsSwipedDown(float angle, float range) { return IsAngleInCone(angle, 180, range); }
  static bool IsSwipedLeft(float angle, float range) { return IsAngleInCone(angle, 270, range); }
  // Whether an angle lies in a cone that opens so wide around another one.
  static bool IsAngleInCone(float angle, float desired, float range);

 protected:
  virtual void Tell(float angle, SwipeDirection direction) = 0;

 private:
  void Begin() override;
  void Move(Vec2 way) override;
  void End() override;
  // Of the last moment in which the finger moved, for a sixtieth of a second.
  Vec2 DragDelta() const;

  // What it did in a frame.
  struct Movement {
    double Start, End;
    Vec2 Way;
  };
  std::vector<Movement> _lastMoment;
  double _begunAt = 0;
};

}  // namespace core
