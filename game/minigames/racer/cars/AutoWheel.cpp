/*
 * Chooses a wheel on each fixed update from the stretch the car faces, waits as long as drawing
 * takes, then passes the stroke to Draw. Start must be called once to set this going.
 */
#include "game/minigames/racer/cars/AutoWheel.h"

#include "engine/frame/FixedSteps.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

namespace {

Sketch AnotherThan(Sketch sketch) {
  switch (sketch) {
    case Sketch::Button: return Sketch::Burr;
    case Sketch::Burr: return Sketch::Button;
    case Sketch::Wedge: return Sketch::Star;
    default: return Sketch::Wedge;
  }
}

}  // namespace

void AutoWheel::Start() {
  // Counts as drawn already, so the first wheel comes without delay.
  _drawing = _ctx.DrawingTime;
  Update();
  AddTo(this, EveryFixedUpdate().Subscribe([this] { Update(); }));
}

void AutoWheel::Update() {
  if (!_ctx.Racer.Car) return;
  float x = _ctx.Racer.Car->Place().x;
  auto& stretch = _ctx.Racer.Lane.Facing(x, _ctx.Foresight);
  Sketch suits = stretch.Piece->Wheel;
  // IsStuck comes first in the condition because it also keeps the time. Getting stuck again on
  // the same stretch switches back to what suits.
  if (IsStuck(x) && _current) _instead = {stretch.Start, _current == suits ? AnotherThan(suits) : suits};
  Sketch wanted = _instead.first == stretch.Start ? _instead.second : suits;
  if (_ctx.Always) wanted = *_ctx.Always;
  _drawing = wanted == _current ? 0 : _drawing + The<FixedSteps>().Length();
  if (_drawing < _ctx.DrawingTime) return;
  _current = wanted;
  TryInvoke(_ctx.Draw, StrokeOf(wanted));
}

// True for one step after 2.5 seconds within 0.8 units, then the wait begins anew.
bool AutoWheel::IsStuck(float x) {
  constexpr float Step = 0.8f, Patience = 2.5f;
  _waiting += The<FixedSteps>().Length();
  bool hasMoved = std::abs(x - _place) > Step, isStuck = _waiting > Patience;
  if (hasMoved) _place = x;
  if (hasMoved || isStuck) _waiting = 0;
  return isStuck && !hasMoved;
}

}  // namespace minigames::racer
