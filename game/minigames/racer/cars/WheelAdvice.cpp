/*
 * Watches the player's progress at intervals and writes a wheel, or none, into a property shared
 * with the caller. New wheels clear the advice and restart the watch.
 */
#include "game/minigames/racer/cars/WheelAdvice.h"

#include "engine/streams/Timers.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

WheelAdvice::WheelAdvice(const LevelDescription& level, Ref<Property<std::optional<Sketch>>> wheel)
    : _racer(level.Player()), _isLesson(level.IsLesson()), _wheel(std::move(wheel)) {
  constexpr float FirstStretch = 9;
  _wheel->Set(_racer.Lane.Facing(Lane::Start, FirstStretch).Piece->Wheel);
  AddTo(this, _racer.Car->OnWheelsSet().Subscribe([this] { BeginAnew(); }));
  AddTo(this, Interval(TimeBetweenLooks).Subscribe([this] { Look(); }));
}

void WheelAdvice::Look() {
  // Bad wheels crawl more often than they stand still.
  constexpr float Stretch = 3.6f, Patience = 3, Foresight = 2;
  auto& [lane, car] = _racer;
  if (!car || !car->IsDriving()) return;
  float x = car->Place().x;
  _waiting += TimeBetweenLooks;
  // Covering 3.6 units within 3 seconds clears the slowness. Whoever takes longer stays slow, even
  // on getting there, until a later stretch goes quickly enough.
  bool hasMoved = std::abs(x - _place) > Stretch, isLate = _waiting > Patience;
  if (hasMoved || isLate) _isSlow = isLate;
  if (hasMoved) {
    _place = x;
    _waiting = 0;
  }
  if (_isSlow) return _wheel->Set(lane.Facing(x, Foresight).Piece->Wheel);
  Sketch wanted = WantedAhead();
  _wheel->Set(_isLesson && wanted != _answered ? std::optional(wanted) : std::nullopt);
}

void WheelAdvice::BeginAnew() {
  _place = _racer.Car->Place().x;
  _waiting = 0;
  _isSlow = false;
  // Remembers what the road wanted, not what was drawn. A lesson therefore stays silent after a
  // wrong wheel too, until the road asks for something else or the car is slow.
  _answered = WantedAhead();
  _wheel->Set({});
}

Sketch WheelAdvice::WantedAhead() const {
  constexpr float RoadToDraw = 7;
  return _racer.Lane.Facing(_racer.Car->Place().x, RoadToDraw).Piece->Wheel;
}

}  // namespace minigames::racer
