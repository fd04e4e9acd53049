/*
 * Moves an agent over the navigation mesh along a corridor of polygons and writes its place to the
 * transform. SetDestination mostly just marks the status as pending; Plan then has the corridor
 * search, and Step walks that way, crosses a link or, with nowhere to go, makes room for others.
 * The steps calculate with _position, which MoveTo sets together with the transform, and Warp has
 * to place the corridor before there is any way to walk. While a link is crossed, the corridor is
 * already at its far end.
 */
#include "engine/navigation/NavAgent.h"

#include "engine/navigation/NavCorridor.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(NavAgent)

namespace {

constexpr float CloseEnough = 0.02f;
// Shares of the speed.
constexpr float SlowestApproach = 0.2f, SidestepSpeed = 0.7f, ShuffleSpeed = 0.6f;

Vec3 OnTheLevel(Vec3 vector) { return {vector.x, 0, vector.z}; }
Vec3 RightOf(Vec3 ahead) { return {ahead.z, 0, -ahead.x}; }

}  // namespace

NavAgent::NavAgent() : _corridor(std::make_unique<NavCorridor>()) {}

NavAgent::~NavAgent() = default;

void NavAgent::Fields(engine::Fields& f) {
  f("Speed", Speed);
  f("Acceleration", Acceleration);
  f("TurnRate", TurnRate);
  f("StoppingDistance", StoppingDistance);
  f("Radius", Radius);
  f("AreaMask", _areas);
}

void NavAgent::OnEnable() {
  The<Navigation>().Add(*this);
  Warp(GetTransform().Position());
}

void NavAgent::OnDisable() {
  The<Navigation>().Remove(*this);
  // This comes before the flags are cleared, as IsUnderWay reads them: one that had arrived will
  // not set off again when it is enabled.
  if (IsUnderWay()) Replan();
  _corridor->Leave();
  _isWalking = false;
  _passage.reset();
  _velocity = {0, 0, 0};
  _pace = 0;
}

void NavAgent::SetAreaMask(NavAreaMask areas) {
  // The mask is stored even while not running; OnEnable then hands it to the corridor through
  // Warp.
  if (std::exchange(_areas, areas) == areas || !IsRunning()) return;
  if (IsUnderWay()) Replan();
  AdaptToMesh();
}

bool NavAgent::Warp(Vec3 position) {
  if (IsUnderWay() || _status == NavPathStatus::Invalid) Replan();
  _isWalking = false;
  _passage.reset();

  auto* mesh = IsRunning() ? The<Navigation>().Mesh() : nullptr;
  auto place = mesh ? mesh->Nearest(position, _areas) : std::nullopt;
  _corridor->SetAreas(_areas);
  place ? _corridor->Place(*mesh, *place) : _corridor->Leave();
  MoveTo(place ? place->Position : position);
  return place.has_value();
}

void NavAgent::SetDestination(Vec3 destination) {
  ResetPath();
  _destination = destination;
  // ResetPath leaves a link that is being crossed alone, so an agent on one is not there yet,
  // however near the destination is at the moment.
  bool isThere = !_passage && glm::distance(GetTransform().Position(), destination) <= CloseEnough;
  _status = isThere ? NavPathStatus::Complete : NavPathStatus::Pending;
}

void NavAgent::ResetPath() {
  _destination.reset();
  _status = NavPathStatus::None;
  _isWalking = false;
  _corridor->DropWay();
}

std::vector<Vec3> NavAgent::PathCorners() const { return _isWalking ? _corridor->Corners() : std::vector<Vec3>(); }

void NavAgent::CompleteLink() {
  if (auto passage = std::exchange(_passage, std::nullopt)) MoveTo(passage->End);
}

void NavAgent::Replan() {
  if (_destination) _status = NavPathStatus::Pending;
}

void NavAgent::Plan() {
  // There must be a destination. If no goal is found it is kept, so that a warp or a change of the
  // mesh can try again.
  auto goal = _corridor->IsPlaced() ? The<Navigation>().Mesh()->Nearest(*_destination, _areas) : std::nullopt;
  _isWalking = goal.has_value();
  if (!goal) {
    _status = NavPathStatus::Invalid;
  } else {
    _status = _corridor->Search(*goal) ? NavPathStatus::Complete : NavPathStatus::Partial;
  }
}

// Until its turn to search comes, it goes on along what is left of its way.
void NavAgent::AdaptToMesh() {
  // The new areas go first, since HasGround and CutAtGap judge the polygons by them.
  _corridor->SetAreas(_areas);
  if (!_corridor->IsPlaced() || !_corridor->HasGround()) {
    Warp(_position);
  } else if (_isWalking ? _corridor->CutAtGap() || _status == NavPathStatus::Partial
                        : _status == NavPathStatus::Invalid) {
    // A partial way is searched again even if nothing was cut off, as the new ground may lead
    // nearer to the goal.
    Replan();
  }
}

void NavAgent::Step(float seconds, Neighbors neighbors) {
  Vec3 before = _position;
  bool isGoing = !IsStopped && (_passage || _isWalking);
  if (!isGoing) {
    _pace = 0;
    if (!IsStopped && _corridor->IsPlaced()) MakeRoom(seconds, neighbors);
  } else if (_passage) {
    FollowLink(seconds);
  } else {
    Walk(seconds, neighbors);
  }
  // Measured from the places, this also holds what walls and neighbours did to the step; seconds
  // must be above zero.
  _velocity = (_position - before) / seconds;
  if (isGoing) Turn(seconds);
}

void NavAgent::Walk(float seconds, Neighbors neighbors) {
  auto corner = _corridor->NextCorner();
  Vec3 way = OnTheLevel(corner.Position - _position);
  float distance = glm::length(way);
  if (corner.IsLink && distance <= std::max(2 * Radius, CloseEnough)) {
    _passage = _corridor->Enter(corner.Polygon);
    if (!_passage) Warp(_position);
    return;
  }

  // Corners on the way leave an endless distance, so that only the last one makes it brake.
  float left = corner.IsGoal ? distance - StoppingDistance : std::numeric_limits<float>::infinity();
  if (left <= 0 || (corner.IsGoal && distance <= CloseEnough)) {
    _isWalking = false;
    return _corridor->DropWay();
  }
  // The speed from which it can just stop in what is left: with an Acceleration of 6, 0.03 allows
  // sqrt(0.36) = 0.6. The lower bound keeps it from creeping ever more slowly towards the end.
  float braked = std::max(std::sqrt(2 * Acceleration * left), SlowestApproach * Speed);
  _pace = std::min({Speed, braked, _pace + Acceleration * seconds});

  Vec3 ahead = way / distance;
  // The little extra carries it over the stopping line, so that the next Walk finds nothing left
  // and ends the way.
  float stride = std::min({_pace * seconds, distance, left + CloseEnough});
  // Not so far aside that a long frame cuts a corner, or that one which is close is circled.
  float widest = std::min(stride * SidestepSpeed * std::min(distance / (2 * Radius + CloseEnough), 1.0f), Radius / 2);
  _corridor->MoveBy(ahead * stride + RightOf(ahead) * (Sidestep(ahead, neighbors) * widest));
  MoveTo(_corridor->Position());
}

// From -1 for hard to the left to 1. Those who meet head-on both keep to their right.
float NavAgent::Sidestep(Vec3 ahead, Neighbors neighbors) const {
  constexpr float HeadOn = 0.1f;
  float urge = 0;
  for (auto* other : neighbors) {
    Vec3 offset = other->_position - _position;
    float room = Radius + other->Radius, along = glm::dot(offset, ahead), across = glm::dot(offset, RightOf(ahead));
    if (along < -room || along > Sight || std::abs(across) >= room || std::abs(offset.y) > room) continue;
    // With a room of 0.5, one that is 0.375 to the right urges by -0.5, and one straight ahead by
    // 1. Up to a tenth of the room to the right still counts as straight ahead, so that both step
    // to their own right and not into each other.
    urge += (across > HeadOn * room ? -1.0f : 1.0f) * std::min(2 * (1 - std::abs(across) / room), 1.0f);
  }
  return std::clamp(urge, -1.0f, 1.0f);
}

// Those who stand too close together shuffle apart.
void NavAgent::MakeRoom(float seconds, Neighbors neighbors) {
  Vec3 push(0);
  for (auto* other : neighbors) {
    Vec3 away = _position - other->_position;
    float room = Radius + other->Radius, distance = glm::length(away);
    if (other->IsUnderWay() || distance >= room - CloseEnough) continue;
    // Two on the very same spot have no direction between them, so their ids send them opposite
    // ways along x.
    Vec3 direction = distance > 0 ? away / distance : Vec3(InstanceId() < other->InstanceId() ? 1 : -1, 0, 0);
    push += OnTheLevel(direction) * (1 - distance / room);
  }
  if (push == Vec3(0)) return;
  _corridor->MoveBy(push * std::min(ShuffleSpeed * Speed * seconds, Radius));
  MoveTo(_corridor->Position());
}

void NavAgent::FollowLink(float seconds) {
  Vec3 way = _passage->End - _position;
  float distance = glm::length(way);
  _pace = std::min(Speed, _pace + Acceleration * seconds);
  distance <= _pace* seconds ? CompleteLink() : MoveTo(_position + way * (_pace * seconds / distance));
}

void NavAgent::Turn(float seconds) {
  Vec3 heading = OnTheLevel(_velocity);
  if (glm::dot(heading, heading) < CloseEnough * CloseEnough) return;
  auto& place = GetTransform();
  place.SetRotation(glm::slerp(place.Rotation(), LookRotation(heading), std::min(TurnRate * seconds, 1.0f)));
}

void NavAgent::MoveTo(Vec3 position) {
  _position = position;
  GetTransform().SetPosition(position);
}

}  // namespace engine
