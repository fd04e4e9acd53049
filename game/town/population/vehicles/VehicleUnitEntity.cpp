/*
 * Drives one vehicle along a chain of lanes. A path that isn't null means it is on the road: Spawn
 * sets it, and Release or a dead end clears it. An update moves the position first, then places
 * the view and steers the wheels from it. Spawn, Release and SetVisible end in Show, which
 * switches the view.
 */
#include "game/town/population/vehicles/VehicleUnitEntity.h"

#include "engine/frame/Clock.h"
#include "engine/random/Random.h"

namespace town::population {

VehicleUnitEntity::VehicleUnitEntity(Ctx ctx) : _ctx(std::move(ctx)), _speedChangePhase(The<Random>().Float(0, 100)) {
  Show();
}

void VehicleUnitEntity::Spawn(const SpawnPointConfig& point) {
  if (!point.Path) throw ArgumentError("Path is null");
  _path = point.Path;
  _pathPosition = point.PathPosition;
  // Placed before it is shown, so it isn't seen where it last was.
  Place();
  Show();
}

void VehicleUnitEntity::Release() {
  _path = nullptr;
  Show();
}

void VehicleUnitEntity::SetVisible(bool visible) {
  _isVisible = visible;
  Show();
}

void VehicleUnitEntity::Update(float seconds) {
  if (!_isVisible || !_path || seconds == 0) return;
  Move(seconds);
  if (!_path) return Release();
  Place();
  SteerWheels(seconds);
}

void VehicleUnitEntity::Move(float seconds) {
  auto& config = _ctx.MovementConfig;
  auto swing = float(std::sin(The<Clock>().RealTime() * config.SpeedChangeFreq + _speedChangePhase));
  _pathPosition += (config.Speed + config.SpeedChangeAmp * swing) * seconds;
  if (_pathPosition <= _path->Length()) return;
  // What is left over carries on: 10.5 on a lane of 10 becomes 0.5 on the next.
  _pathPosition -= _path->Length();
  _path = _path->Next();
}

void VehicleUnitEntity::Place() {
  auto& place = _ctx.View->GetTransform();
  place.SetPosition(_path->PathToWorldPosition(_pathPosition));
  place.SetRotation(LookRotation(_path->PathToWorldDirection(_pathPosition)));
}

void VehicleUnitEntity::SteerWheels(float seconds) {
  auto& [left, right] = _ctx.View->Parts;
  auto& config = _ctx.RigConfig;
  // With 5, four frames return here and the fifth steers.
  if (!left || !right || ++_frame < config.ThrottleFrames) return;
  _frame = 0;

  float ahead = _pathPosition + config.WheelsLookAheadDistance;
  if (ahead > _path->Length()) return;
  Quat target = LookRotation(_path->PathToWorldDirection(ahead));
  // Capped at 1 so that a long frame can't overshoot: 20 times 0.1 seconds gives 2, taken as 1.
  Quat steered = glm::slerp(left->Rotation(), target, std::min(config.WheelsSensitivity * seconds, 1.0f));
  left->SetRotation(steered);
  right->SetRotation(steered);
}

void VehicleUnitEntity::Show() {
  // The scene may have ended first.
  if (_ctx.View) _ctx.View->Owner().SetActive(_isVisible && _path);
}

}  // namespace town::population
