/*
 * Turns each launch into a timed flight and ends it by telling AirplaneLanded where it came down.
 * Launch picks the target, builds the path and starts the tweens; Follow then shifts that path
 * along with the prey, and Arrive reports the cell that Follow has left in Target. The callbacks
 * share one Flight, which lives as long as they hold it. AirplanesInFlight is raised at the launch
 * and lowered at the landing.
 */
#include "game/minigames/match3earlier/airplanes/AirplaneMovementEntity.h"

#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

namespace {

float SignedAngle(Vec2 from, Vec2 to) { return std::atan2(from.x * to.y - from.y * to.x, glm::dot(from, to)); }

// Most of a circle beside the start, and then straight on to the end.
std::vector<Vec3> LoopTo(Vec2 start, Vec2 end) {
  constexpr float Radius = 1.5f, HalfTurn = std::numbers::pi_v<float>;
  constexpr int Points = 8;
  start.x -= 1;
  // The circle lies on the side away from the end: for an end above the start, its center is 1.5
  // below.
  float side = end.y > start.y ? -1.0f : 1.0f;
  Vec2 center = start + Vec2(0, Radius * side), spoke = start - center;
  float distance = glm::distance(end, center);
  // A target within the circle is on no tangent.
  float tangent = std::acos(std::min(Radius / std::max(distance, Radius), 1.0f));
  float turn = side * SignedAngle(spoke, end - center);
  // The flight goes round against the direction in which turn is counted, and leaves the circle
  // earlier by tangent, where the straight leg touches it. From (0, 0) to (5, 0) both are about 76
  // degrees, which leaves an arc of 208.
  float arc = 2 * HalfTurn - (tangent + std::copysign(std::fmod(std::abs(turn), HalfTurn), turn));

  std::vector<Vec3> points{Vec3(start, 0)};
  for (int i = 1; i <= Points; ++i) {
    float angle = -arc / Points * i * side;
    Vec2 turned(spoke.x * std::cos(angle) - spoke.y * std::sin(angle),
                spoke.x * std::sin(angle) + spoke.y * std::cos(angle));
    points.emplace_back(center + turned, 0);
  }
  points.push_back((points.back() + Vec3(end, 0)) / 2.0f);
  points.emplace_back(end, 0);
  return points;
}

}  // namespace

AirplaneMovementEntity::AirplaneMovementEntity(Ctx ctx) : _ctx(std::move(ctx)), _aim(_ctx.Board, _ctx.Channels) {
  AddTo(this, _ctx.Channels->LaunchAirplane->Subscribe(
                  [this](IntVec2 start, PieceType cargo, bool isFromCarpet) { Launch(start, cargo, isFromCarpet); }));
}

void AirplaneMovementEntity::Launch(IntVec2 start, PieceType cargo, bool isFromCarpet) {
  constexpr float TakeOff = 0.6f, FlightDuration = 2, LookAhead = 0.1f, UntilAiming = 0.9f;
  auto& inFlight = *_ctx.Channels->AirplanesInFlight;
  inFlight.Set(inFlight.Value() + 1);

  auto flight = std::make_shared<Flight>(Flight{cargo, isFromCarpet, _aim.GetTargetPosition(start)});
  flight->Prey = _ctx.Board->GetPiece(flight->Target);
  flight->End = Vec3(flight->Target, 0);
  flight->Way = New<Path>(LoopTo(start, flight->Target));
  flight->View = _ctx.Effects->Take(_ctx.Templates->AirplaneEffect, Vec3(start, 0));
  flight->View->PlayStartAnimation(false, false, match3::ConvertToName(cargo));
  Climb(flight->View);
  MoveAlong(flight->View, flight->Way, FlightDuration, LookAhead, Vec3(1, 0, 0))
      ->SetEase(Ease::InOutSine)
      ->SetDelay(TakeOff)
      ->OnUpdate(this, [flight] { Follow(*flight); })
      ->OnComplete(this, [this, flight] { Arrive(*flight); });
  // Aiming begins 0.9 seconds after the launch and gets the other 1.7 of the flight's 2.6.
  New<Sequence>()->AppendInterval(UntilAiming)->Append(this, [this, flight] {
    _ctx.Looks->Aim(flight->Prey, TakeOff + FlightDuration - UntilAiming);
  });
}

// It comes nearer, and goes down in the end.
void AirplaneMovementEntity::Climb(const Ref<match3::AirplaneFxView>& view) {
  constexpr float Start = 0.4f, Rise = 1.8f, Fall = 0.5f, High = 1.5f, Low = 0.9f;
  // A view from the pool may still have the scale at which its last flight ended, Low / size.
  view->GetTransform().SetLocalScale(Vec3(1));
  // What its take-off has left it with.
  float size = view->EndScale;
  New<Sequence>()
      ->AppendInterval(Start)
      ->Append(ScaleTo(view, High / size, Rise))
      ->Append(ScaleTo(view, Low / size, Fall));
}

void AirplaneMovementEntity::Follow(Flight& flight) {
  auto& prey = flight.Prey;
  // For good, as one that comes out of a portal is somewhere else.
  if (prey && !prey->CanBeHit()) prey = nullptr;
  if (prey) flight.Target = prey->Position;
  // Target is the cell to report, End the point where the path ends now. Without prey the path
  // goes back to the middle of the last known cell.
  Vec3 way = (prey ? prey->GetTransform().Position() : Vec3(flight.Target, 0)) - flight.End;
  if (way == Vec3(0)) return;
  flight.Way->Move(way);
  flight.End += way;
}

void AirplaneMovementEntity::Arrive(const Flight& flight) {
  constexpr float Afterglow = 0.5f;
  flight.View->EndAnimation();
  _ctx.Effects->Release(flight.View, Afterglow);
  auto& inFlight = *_ctx.Channels->AirplanesInFlight;
  // Lowered before the landing is told, so a listener that reads it no longer counts this
  // airplane.
  inFlight.Set(inFlight.Value() - 1);
  _ctx.Channels->AirplaneLanded->ExecuteEach(flight.Target, flight.Cargo, flight.IsFromCarpet);
}

}  // namespace minigames::match3earlier
