/*
 * Swings the picture along a sine of real time around the place it had on waking: with the default
 * values it is 4 to one side at 0.75 s, back at 1.5 s and 4 to the other side at 2.25 s.
 */
#include "standins/host/screens/Drift.h"

#include "engine/canvas/RectTransform.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace standins::host {

COMPONENT(Drift)

void Drift::Fields(engine::Fields& f) {
  f("Reach", _reach);
  f("Period", _period);
}

void Drift::OnAwake() { _place = RectOf(*this).AnchoredPosition(); }

void Drift::OnUpdate() {
  double turns = The<Clock>().RealTime() / _period;
  RectOf(*this).SetAnchoredPosition(_place + _reach * float(std::sin(turns * 2 * std::numbers::pi)));
}

}  // namespace standins::host
