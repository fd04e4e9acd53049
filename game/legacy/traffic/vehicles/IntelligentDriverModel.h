#pragma once

namespace legacy {

struct MovementConfig;

// By how much drivers change their speed in a frame: the known model of that name, with the exponent 4.
class IntelligentDriverModel {
 public:
  explicit IntelligentDriverModel(const MovementConfig& config);

  // On a free road.
  float GetFreeDeltaSpeed(float desiredSpeed, float speed) const;
  // Behind something, when the gap to it closes so fast.
  float GetDeltaSpeed(float desiredSpeed, float speed, float approach, float gap) const;

 private:
  float _a, _s0, _t0, _ab;
};

}  // namespace legacy
