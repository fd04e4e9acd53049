#include "game/core/view/SwipeGesture.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/frame/Clock.h"

namespace core {

namespace {

// A finger that has rested for so long before it is lifted means to leave things where they are.
constexpr double LongestRest = 0.1;
// So long its speed is measured, or for a frame that is longer. A single short one says little: a finger was reported
// once in there, twice or not at all, and hardly moves on while it is lifted.
constexpr double Moment = 0.055;
// A thumb that slips as it leaves a button is as fast, but hardly for longer than this.
constexpr double ShortestFlick = 0.011;

}  // namespace

void SwipeGesture::Fields(engine::Fields& f) {
  Gesture::Fields(f);
  f("MinDelta", MinDelta);
}

void SwipeGesture::Begin() {
  _lastMoment.clear();
  _begunAt = The<Clock>().RealTime();
  if (DebugLog) Log::Info("Swipe: Drag Start");
}

void SwipeGesture::Move(Vec2 way) {
  auto& clock = The<Clock>();
  double now = clock.RealTime();
  // What the first frame has of it lacks the way that told the drag from a tap. It only counts while there is no more.
  std::erase_if(_lastMoment, [&](auto& movement) { return now - movement.Start > Moment || movement.End == _begunAt; });
  _lastMoment.push_back({now - clock.RealDeltaTime(), now, way});
}

Vec2 SwipeGesture::DragDelta() const {
  Vec2 way{0, 0};
  for (auto& movement : _lastMoment) way += movement.Way;
  // The slower the frames, the farther a finger gets from one to the next.
  return way / float(std::max(_lastMoment.back().End - _lastMoment.front().Start, ShortestFlick) * 60);
}

void SwipeGesture::End() {
  auto& clock = The<Clock>();
  if (The<PointerEvents>().IsTakingAway() || _lastMoment.empty()) return;
  bool hasRested = clock.RealTime() - clock.RealDeltaTime() - _lastMoment.back().End > LongestRest;
  Vec2 delta = DragDelta();
  if (hasRested || glm::length(delta) <= MinDelta) return;

  float angle = glm::degrees(std::atan2(delta.x, delta.y));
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
