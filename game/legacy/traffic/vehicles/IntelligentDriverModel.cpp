/*
 * Works out the change of speed from the share of the desired speed already reached, less a brake
 * that grows with the square of wanted gap over real gap.
 */
#include "game/legacy/traffic/vehicles/IntelligentDriverModel.h"

#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

IntelligentDriverModel::IntelligentDriverModel(const MovementConfig& config)
    : _a(config.MaximumAcceleration),
      _s0(config.MinimumGap),
      _t0(config.SafeTimeHeadway),
      _ab(2 * std::sqrt(config.MaximumAcceleration * config.ComfortableDeceleration)) {}

float IntelligentDriverModel::GetFreeDeltaSpeed(float desiredSpeed, float speed) const {
  float share = speed / desiredSpeed;
  // At half the desired speed 15/16 of _a is left, at the full one nothing, and above it the
  // vehicle slows down.
  return _a * (1 - share * share * share * share);
}

float IntelligentDriverModel::GetDeltaSpeed(float desiredSpeed, float speed, float approach, float gap) const {
  float wanted = (_s0 + _t0 * speed + speed * approach / _ab) / gap;
  return GetFreeDeltaSpeed(desiredSpeed, speed) - _a * wanted * wanted;
}

}  // namespace legacy
