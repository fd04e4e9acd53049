/*
 * Steers one airplane. Aim lays a curve of points towards the target, and Fly goes along them in
 * short steps with a limited turn, then straight at the target when they are used up. Each path is
 * drawn from the take-off point, not from where the airplane is, and has the same number of points
 * for the same config. That is why _pathIdx can stay as it is when the path is laid anew in
 * flight.
 */
#include "game/minigames/match3/airplanes/AirplaneFlight.h"

namespace match3 {

namespace {

// A point of a path, and its handles as seen from it.
struct BezierSegment {
  // The handles are offsets: the control point itself is Point plus the handle.
  Vec2 Point, PrevLeverage, NextLeverage;
};

// A cubic Bézier curve: share 0 gives a's point and 1 gives b's, and at 0.5 the four control
// points weigh 1/8, 3/8, 3/8 and 1/8.
Vec2 PointBetween(const BezierSegment& a, const BezierSegment& b, float share) {
  float rest = 1 - share;
  return rest * rest * rest * a.Point + 3 * rest * rest * share * (a.Point + a.NextLeverage) +
         3 * rest * share * share * (b.Point + b.PrevLeverage) + share * share * share * b.Point;
}

float SquaredLength(Vec2 way) { return glm::dot(way, way); }

}  // namespace

bool AirplaneFlight::HasReached(Vec2 target, const AirplaneConfig& config) const {
  // The threshold is compared with a square: 0.04 means a distance of 0.2.
  return SquaredLength(target - _position) <= config.ReachTargetThreshold;
}

void AirplaneFlight::Aim(Vec2 target, const AirplaneConfig& config, const BaseBounds* bounds, Random& chance) {
  if (!_path.empty() && glm::distance(_path.back(), target) < config.ReCalculatePathDistance) return;
  auto fits = [&](bool isRight) {
    return !bounds || std::ranges::all_of(PathTo(target, isRight, config),
                                          [&](Vec2 point) { return bounds->ContainsPointInBounds(Vec3(point, 0)); });
  };
  // This asks whether a side has been chosen at all, not which. Right is taken if left doesn't
  // fit, even when right doesn't fit either; chance decides only when both do.
  if (!_isRight) _isRight = !fits(false) || (fits(true) && chance.Float(0, 1) >= 0.5f);
  _path = PathTo(target, *_isRight, config);
}

std::vector<Vec2> AirplaneFlight::PathTo(Vec2 target, bool isRight, const AirplaneConfig& config) const {
  float length = glm::distance(_start, target);
  // With the target at the start there is no direction, and dividing by the length would spoil all
  // points.
  Vec2 ahead = length > 1e-5f ? (target - _start) / length : Vec2(0);
  Vec2 aside = Vec2(ahead.y, -ahead.x) * (isRight ? 1.0f : -1.0f);
  // The nearer the target, the more the ends turn away from each other, so that there is room for a loop.
  float angle = std::min(length / config.AsideDistance, 1.0f) * std::numbers::pi_v<float> / 2;
  // From AsideDistance on the angle is 90 degrees and both handles point purely aside. At half of
  // it the angle is 45, and the first handle points as much backwards as aside.
  Vec2 along = ahead * std::cos(angle) * config.Leverage, across = aside * std::sin(angle) * config.Leverage;
  Vec2 middle = ahead * std::max(config.Leverage, 0.3f * length);
  // The two handles in the middle are equal and opposite, so the halves join without a kink.
  BezierSegment line[] = {{_start, {0, 0}, across - along},
                          {(_start + target) / 2.0f + aside * config.AsideDistance, -middle, middle},
                          {target, across + along, {0, 0}}};

  std::vector<Vec2> points{_start};
  for (int piece = 0; piece < 2; ++piece) {
    for (int step = 1; step <= config.InterpolationSteps; ++step) {
      // 10 steps make 21 points with the start. The last step has share 1, so the path ends at the
      // target.
      points.push_back(PointBetween(line[piece], line[piece + 1], float(step) / config.InterpolationSteps));
    }
  }
  return points;
}

void AirplaneFlight::TurnToPath(float seconds, const AirplaneConfig& config) {
  // The first point is the start, where the airplane still stands, so it turns to the second.
  if (_path.size() > 1) Turn(DegreesTo(_path[1]), config.AngleSpeed * seconds);
}

void AirplaneFlight::Fly(Vec2 target, float seconds, const AirplaneConfig& config, Random& chance) {
  // A long frame is flown in pieces, or the airplane would leap over its target again and again.
  constexpr float LongestStep = 1 / 59.0f;
  // 0.05 seconds are flown in 3 steps. 0 seconds give none, so nothing is divided by 0.
  int steps = int(std::ceil(seconds / LongestStep));
  for (int i = 0; i < steps && !HasReached(target, config); ++i) {
    Wobble(seconds / steps, config, chance);
    _pathIdx < _path.size() ? FollowPath(seconds / steps, config) : FlyStraight(target, seconds / steps, config);
  }
}

void AirplaneFlight::Wobble(float seconds, const AirplaneConfig& config, Random& chance) {
  // The clamp below lands exactly on the goal, so comparing for equality works. Each new goal lies
  // on the other side of 0, the first one on the negative side.
  if (_wobble == _wobbleGoal) _wobbleGoal = chance.Float(0, config.AddDestinySpreadAngle) * (_wobbleGoal >= 0 ? -1 : 1);
  float most = config.AngleSpeed * seconds;
  _wobble = std::clamp(_wobbleGoal, _wobble - most, _wobble + most);
}

void AirplaneFlight::FollowPath(float seconds, const AirplaneConfig& config) {
  auto isPassed = [&](Vec2 point) {
    // A point more than 90 degrees off the nose counts as passed, or the airplane would turn back
    // for it.
    return SquaredLength(point - _position) <= config.ReachPointThreshold || std::abs(DegreesTo(point)) > 90;
  };
  while (_pathIdx < _path.size() && isPassed(_path[_pathIdx])) ++_pathIdx;
  if (_pathIdx == _path.size()) return;
  Turn(DegreesTo(_path[_pathIdx]) + _wobble, config.AngleSpeed * seconds);
  Advance(config.MoveSpeed * seconds);
}

// It waits while turning would take longer than getting there, and so can't end up circling.
void AirplaneFlight::FlyStraight(Vec2 target, float seconds, const AirplaneConfig& config) {
  Turn(DegreesTo(target), config.AngleSpeed * seconds);
  float distance = glm::distance(_position, target);
  // At 180 degrees and 10 units a second, a target 90 degrees off takes 0.5 seconds to turn to, so
  // it advances only if that is more than 5 away.
  if (std::abs(DegreesTo(target)) / config.AngleSpeed < distance / config.MoveSpeed)
    Advance(std::min(distance, config.MoveSpeed * seconds));
}

float AirplaneFlight::DegreesTo(Vec2 point) const {
  Vec2 way = point - _position;
  // The heading isn't kept within a full circle, so the difference is wrapped to the shorter turn:
  // 340 becomes -20.
  return way == Vec2(0) ? 0 : std::remainder(glm::degrees(std::atan2(way.y, way.x)) - _heading, 360.0f);
}

void AirplaneFlight::Advance(float distance) {
  _position += distance * Vec2(std::cos(glm::radians(_heading)), std::sin(glm::radians(_heading)));
}

}  // namespace match3
