#pragma once

#include "engine/physics/Body.h"
#include "engine/streams/Subject.h"

namespace minigames::strap {

// The van. It stands still until it is launched, and is then pushed along its nose until somebody stops it.
class Car final : public Component {
 public:
  // The force of its motor.
  float Speed = 40;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnFixedUpdate() override;

  void Launch();
  // At once.
  void Stop();
  // How far it has come, and how fast it is.
  float Distance() const;
  float ForwardSpeed() const;

  Observable<> Launched() const { return _launched; }
  Observable<> Stopped() const { return _stopped; }

 private:
  enum class State : uint8_t { Parked, Driving, Stopped };

  void Push();

  Ref<Body> _body;
  State _state = State::Parked;
  // Seconds since the launch.
  float _driven = 0;
  Vec3 _start{0, 0, 0}, _heading{0, 0, 1};
  Subject<> _launched{this}, _stopped{this};
};

}  // namespace minigames::strap
