#include "game/minigames/racer/cars/WheelAdvice.h"

#include "engine/streams/Timers.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

WheelAdvice::WheelAdvice(LevelDescription::Racer racer, Ref<Property<std::optional<Sketch>>> wheel)
    : _racer(std::move(racer)), _wheel(std::move(wheel)) {
  BeginAnew();
  AddTo(this, _racer.Car->OnWheelsSet().Subscribe([this] { BeginAnew(); }));
  AddTo(this, Interval(TimeBetweenLooks).Subscribe([this] { Look(); }));
}

void WheelAdvice::Look() {
  constexpr float Step = 0.8f, Patience = 3, Foresight = 2;
  auto& [lane, car] = _racer;
  if (!car || !car->IsDriving()) return BeginAnew();
  float x = car->Place().x;
  if (std::abs(x - _place) > Step) {
    _place = x;
    return BeginAnew();
  }
  _waiting += TimeBetweenLooks;
  if (_waiting > Patience) _wheel->Set(lane.Facing(x, Foresight).Piece->Wheel);
}

void WheelAdvice::BeginAnew() {
  _waiting = 0;
  _wheel->Set({});
}

}  // namespace minigames::racer
