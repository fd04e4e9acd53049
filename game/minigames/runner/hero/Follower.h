#pragma once

#include "engine/scene/ScenePath.h"
#include "engine/streams/Subject.h"
#include "game/minigames/runner/levels/TypeTurn.h"

namespace engine {
class ParticleRenderer;
class SoundEmitter;
}  // namespace engine

namespace minigames::runner {

// Rides along the middle of the road, and carries the robot, the camera's target and the light. It stays upright.
class Follower final : public Component {
 public:
  // What is heard and seen of the robot's motor.
  Ref<SoundEmitter> MotionSound;
  Ref<ParticleRenderer> Dust;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  // Puts it on a road of even pieces, of which each goes straight on or turns.
  void PutOn(Ref<ScenePath> road, std::vector<TypeTurn> turns, float distance);
  void StartMoving(float speed);

  // In units per second, and never below 0. It ends with the road.
  float Velocity() const { return _velocity; }
  void SetVelocity(float velocity) { _velocity = std::max(velocity, 0.0f); }
  bool IsMoving() const { return _velocity > 0; }

  // How far along the road it is.
  float DistanceTravelled() const { return _distanceTravelled; }
  // How steep the road is there, in degrees.
  float Slope() const { return _slope; }
  // Where the road leads from here on, whenever that changes.
  Observable<TypeTurn> Turned() const { return _turned; }

 private:
  void Settle();

  Ref<ScenePath> _road;
  std::vector<TypeTurn> _turns;
  float _velocity = 0;
  float _distanceTravelled = 0;
  float _slope = 0;
  TypeTurn _turn = TypeTurn::Center;
  Subject<TypeTurn> _turned{this};
};

}  // namespace minigames::runner
