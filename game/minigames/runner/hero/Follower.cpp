/*
 * Turns speed into a distance along the road, and that distance into position, heading, slope and
 * the current turn. `PutOn` has to come first, as `Settle` reads the road.
 */
#include "game/minigames/runner/hero/Follower.h"

#include "engine/frame/Clock.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"

namespace minigames::runner {

COMPONENT(Follower)

void Follower::Fields(engine::Fields& f) {
  f("MotionSound", MotionSound);
  f("Dust", Dust);
}

void Follower::PutOn(Ref<ScenePath> road, std::vector<TypeTurn> turns, float distance) {
  _road = std::move(road);
  _turns = std::move(turns);
  _distanceTravelled = distance;
  Settle();
}

void Follower::StartMoving(float speed) {
  // A change of speed on the way does not start sound and dust again.
  if (!IsMoving()) {
    MotionSound->Play();
    Dust->Play();
  }
  SetVelocity(speed);
}

void Follower::OnUpdate() {
  if (!IsMoving() || !_road) return;
  _distanceTravelled = std::min(_distanceTravelled + _velocity * The<Clock>().DeltaTime(), _road->Length());
  if (_distanceTravelled >= _road->Length()) {
    SetVelocity(0);
    Dust->Stop();
  }
  Settle();
}

void Follower::Settle() {
  GetTransform().SetPosition(_road->PointAt(_distanceTravelled));
  Vec3 way = _road->RotationAt(_distanceTravelled) * Vec3(0, 0, 1);
  // Without its height the direction gives an upright rotation; the slope is kept apart. A `way.y`
  // of 0.5 is 30 degrees uphill.
  GetTransform().SetRotation(LookRotation({way.x, 0, way.z}));
  _slope = glm::degrees(std::asin(way.y));
  if (_turns.empty()) return;
  size_t piece = size_t(_distanceTravelled / _road->Length() * float(_turns.size()));
  // At the very end the quotient equals the number of turns, hence the limit. At 35 of 100 units
  // with 10 turns, it is piece 3.
  TypeTurn turn = _turns[std::min(piece, _turns.size() - 1)];
  if (std::exchange(_turn, turn) != turn) _turned.OnNext(turn);
}

}  // namespace minigames::runner
