#pragma once

#include "engine/math/Vector.h"
#include "engine/random/Random.h"
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/stage/BoundsVolumes.h"

namespace match3 {

// The way of an airplane over the board: along a curve to one side of the straight line, with a wobble, and straight
// at its target when the curve is behind it.
class AirplaneFlight {
 public:
  explicit AirplaneFlight(Vec2 start) : _start(start), _position(start) {}

  Vec2 Position() const { return _position; }
  // In degrees, anticlockwise from the right.
  float Heading() const { return _heading; }
  std::optional<Vec2> EndOfPath() const { return _path.empty() ? std::nullopt : std::optional(_path.back()); }
  bool HasReached(Vec2 target, const AirplaneConfig& config) const;

  // Lays the path anew if it ends too far from the target. The first one goes by the side that stays within the
  // bounds, if there are any, and the later ones keep to that side.
  void Aim(Vec2 target, const AirplaneConfig& config, const BaseBounds* bounds, Random& chance);
  // On the spot, before the take-off.
  void TurnToPath(float seconds, const AirplaneConfig& config);
  void Fly(Vec2 target, float seconds, const AirplaneConfig& config, Random& chance);

 private:
  std::vector<Vec2> PathTo(Vec2 target, bool isRight, const AirplaneConfig& config) const;
  void Wobble(float seconds, const AirplaneConfig& config, Random& chance);
  void FollowPath(float seconds, const AirplaneConfig& config);
  void FlyStraight(Vec2 target, float seconds, const AirplaneConfig& config);
  // From -180 to 180.
  float DegreesTo(Vec2 point) const;
  void Turn(float degrees, float most) { _heading += std::clamp(degrees, -most, most); }
  void Advance(float distance);

  Vec2 _start, _position;
  // As its chip stands.
  float _heading = 45;
  std::vector<Vec2> _path;
  size_t _pathIdx = 0;
  std::optional<bool> _isRight;
  float _wobble = 0, _wobbleGoal = 0;
};

}  // namespace match3
