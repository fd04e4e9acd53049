#include "game/core/view/SwipeGesture.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/frame/Clock.h"

namespace core {

namespace {

// A finger that has rested for so long before it is lifted means to leave things where they are.
constexpr double LongestRest = 0.1;

}  // namespace

void SwipeGesture::Fields(engine::Fields& f) {
  Gesture::Fields(f);
  f("MinDelta", MinDelta);
}

void SwipeGesture::Begin() {
  _dragDelta = {0, 0};
  if (DebugLog) Log::Info("Swipe: Drag Start");
}

void SwipeGesture::Move(Vec2 way) {
  auto& clock = The<Clock>();
  // The slower the frames, the farther a finger gets from one to the next.
  _dragDelta = way / (clock.RealDeltaTime() * 60);
  _movedAt = clock.RealTime();
}

void SwipeGesture::End() {
  auto& clock = The<Clock>();
  bool hasRested = clock.RealTime() - clock.RealDeltaTime() - _movedAt > LongestRest;
  if (The<PointerEvents>().IsTakingAway() || hasRested || glm::length(_dragDelta) <= MinDelta) return;

  float angle = glm::degrees(std::atan2(_dragDelta.x, _dragDelta.y));
  auto direction = GetSwipeDirection(angle);
  if (DebugLog) Log::Warning("Swiped {}", NameOf(direction));
  Tell(angle, direction);
}

SwipeDirection SwipeGesture::GetSwipeDirection(float angle) {
  constexpr float Quarter = 90;
  if (IsSwipedDown(angle, Quarter)) return SwipeDirection::Down;
  if (IsSwipedUp(angle, Quarter)) return SwipeDirection::Up;
  if (IsSwipedLeft(angle, Quarter)) return SwipeDirection::Left;
  if (IsSwipedRight(angle, Quarter)) return SwipeDirection::Right;
  return SwipeDirection::Unknown;
}

bool SwipeGesture::IsAngleInCone(float angle, float desired, float range) {
  float difference = desired - angle;
  difference -= 360 * std::ceil(difference / 360 - 0.5f);
  return -range < 2 * difference && 2 * difference <= range;
}

}  // namespace core
