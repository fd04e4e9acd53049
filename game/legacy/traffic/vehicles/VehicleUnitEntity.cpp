#include "game/legacy/traffic/vehicles/VehicleUnitEntity.h"

#include "engine/collide/Colliders.h"
#include "engine/random/Random.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"
#include "game/legacy/traffic/roads/CurvePath.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

namespace {

// The box with so much more on each side.
Bounds Grown(const Bounds& box, float by) { return {box.Min - by, box.Max + by}; }

}  // namespace

VehicleUnitEntity::VehicleUnitEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _driver(_ctx.Provider->MovementConfig),
      _path(_ctx.Route, _ctx.InitialDistance),
      _speed(_ctx.InitialSpeed),
      _desiredSpeed(
          The<Random>().Float(_ctx.Provider->MovementConfig.MinSpeed, _ctx.Provider->MovementConfig.MaxSpeed)) {
  auto& model = _ctx.View->Asset()->GetTransform();
  _leftWheel = model.Find("WheelFrontLeft");
  _rightWheel = model.Find("WheelFrontRight");
  UpdateTransform();
}

bool VehicleUnitEntity::Drive(float seconds) {
  _speed = std::max(0.0f, _speed + GetDeltaSpeed());
  _ctx.View->Obstacle->CurrentSpeed = _speed;
  if (_speed * seconds == 0) return true;
  if (!_path.Advance(_speed * seconds)) return false;
  UpdateTransform();
  return true;
}

float VehicleUnitEntity::GetDeltaSpeed() const {
  auto& obstacle = _ctx.View->Obstacle->BlockingObstacle;
  if (!obstacle || !obstacle->IsRunning()) return _driver.GetFreeDeltaSpeed(_desiredSpeed, _speed);
  constexpr float Touching = 0.05f;
  float gap = GapTo(*obstacle);
  return gap < Touching ? -_desiredSpeed
                        : _driver.GetDeltaSpeed(_desiredSpeed, _speed, _speed - obstacle->Speed(), gap);
}

// From its bumper.
float VehicleUnitEntity::GapTo(const ObstacleView& obstacle) const {
  float distance = glm::distance(_ctx.View->GetTransform().Position(), obstacle.Position());
  return distance + obstacle.DistanceOffset - _ctx.View->Obstacle->Front;
}

void VehicleUnitEntity::UpdateTransform() {
  auto [path, distance] = _path.GetPathAhead(0);
  auto& place = _ctx.View->GetTransform();
  place.SetPosition(path.PointAt(distance));
  place.SetRotation(path.RotationAt(distance));
}

void VehicleUnitEntity::Look(float seconds) {
  if (_speed > 0) SteerWheels(seconds);
  if (!StandsInLine()) _ctx.View->Obstacle->BlockingObstacle = FindObstacle();
}

void VehicleUnitEntity::SteerWheels(float seconds) {
  if (!_leftWheel || !_rightWheel) return;
  auto& config = _ctx.Provider->RigConfig;
  auto [path, distance] = _path.GetPathAhead(config.WheelsDistanceAhead);
  float share = std::min(config.WheelsSensitivity * seconds, 1.0f);
  Quat rotation = Mix(_leftWheel->Rotation(), path.RotationAt(distance), share);
  _leftWheel->SetRotation(rotation);
  _rightWheel->SetRotation(rotation);
}

bool VehicleUnitEntity::StandsInLine() const {
  constexpr float Standing = 0.05f;
  auto& obstacle = _ctx.View->Obstacle->BlockingObstacle;
  return _speed < Standing && obstacle && obstacle->IsRunning() && obstacle->Speed() < Standing;
}

Bounds VehicleUnitEntity::FindAhead() {
  auto& sensor = _ctx.Provider->SensorConfig;
  _starts.resize(size_t(sensor.Samples));
  Bounds way;
  for (int ball = 0; ball < sensor.Samples; ++ball) {
    auto [path, distance] = _path.GetPathAhead(sensor.StartOf(ball));
    way.Add(_starts[size_t(ball)] = path.PointAt(distance));
  }
  return The<Colliders>().BoundsOfAllIn(Grown(way, sensor.Reach()), sensor.VehicleObstacleLayer,
                                        _ctx.View->Obstacle->Owner());
}

// The balls come in the order of the way, so the first that meets something has found the nearest. Those that would
// roll over a free road aren't sent.
Ref<ObstacleView> VehicleUnitEntity::FindObstacle() {
  auto& sensor = _ctx.Provider->SensorConfig;
  Bounds ahead = Grown(FindAhead(), sensor.Reach());
  for (int ball = 0; !ahead.IsEmpty() && ball < sensor.Samples; ++ball) {
    Vec3 start = _starts[size_t(ball)];
    if (!ahead.Contains(start)) continue;
    auto [path, distance] = _path.GetPathAhead(sensor.StartOf(ball));
    Ray ray{start, path.RotationAt(distance) * Vec3(0, 0, 1)};
    auto hit = The<Colliders>().CastBall(ray, sensor.Radius, sensor.Distance, sensor.VehicleObstacleLayer);
    auto obstacle = hit ? hit->Collider->Owner().GetComponent<ObstacleView>() : nullptr;
    if (obstacle && !WaitsForThis(*obstacle) && CanStopFor(*obstacle)) return obstacle;
  }
  return {};
}

// Of vehicles that are in each other's way, the first to look drives on. A vehicle also stands in its own way.
bool VehicleUnitEntity::WaitsForThis(const ObstacleView& obstacle) const {
  constexpr int LongestCircle = 8;
  auto* next = &obstacle;
  for (int i = 0; next && i < LongestCircle; ++i) {
    if (next == _ctx.View->Obstacle.Get()) return true;
    auto* vehicle = dynamic_cast<const VehicleObstacleView*>(next);
    next = vehicle ? vehicle->BlockingObstacle.Get() : nullptr;
  }
  return false;
}

// A line that comes down right before the bumper is passed, as one does at an amber light, and so is one below it:
// nobody waits for a zebra on the zebra.
bool VehicleUnitEntity::CanStopFor(const ObstacleView& obstacle) const {
  constexpr float Slow = 1.5f;
  if (dynamic_cast<const VehicleObstacleView*>(&obstacle)) return true;
  auto& config = _ctx.Provider->MovementConfig;
  float gap = GapTo(obstacle);
  return gap > 0 && (_speed < Slow || _speed * _speed <= 2 * config.HardestDeceleration * (gap - config.MinimumGap));
}

}  // namespace legacy
