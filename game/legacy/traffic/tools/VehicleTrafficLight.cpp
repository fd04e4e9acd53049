/*
 * Runs traffic lights in two ways: a light steps through its four states by its own timer, or a
 * switcher turns that timer off and passes green round its list. The switcher uses SetState, so
 * its changes don't reach StateChanged.
 */
#include "game/legacy/traffic/tools/VehicleTrafficLight.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"

namespace legacy {

COMPONENT(VehicleTrafficLight)
COMPONENT(VehicleCrossLightSwitcher)

void VehicleTrafficLight::Fields(engine::Fields& f) {
  f("Active", Active);
  f("Position", Position);
  f("UseTimer", _useTimer);
  f("State", _state);
  f("Timers", _timers);
}

void VehicleTrafficLight::SetUseTimer(bool useTimer) {
  _useTimer = useTimer;
  _timer = 0;
}

void VehicleTrafficLight::OnUpdate() {
  if (!Active || !_useTimer) return;
  _timer += The<Clock>().DeltaTime();
  // Frame times seldom add up exactly, so a sum that is short by no more than the rounding still
  // ends the state.
  if (_timer + float(Clock::Rounding) < _timers.at(size_t(_state))) return;
  _timer = 0;
  _state = TrafficLightState((int(_state) + 1) % 4);
  _stateChanged.OnNext();
}

void VehicleCrossLightSwitcher::Fields(engine::Fields& f) {
  f("TrafficLights", TrafficLights);
  f("GreenTime", GreenTime);
}

void VehicleCrossLightSwitcher::OnEnable() {
  if (TrafficLights.empty()) return;
  for (auto& light : TrafficLights) {
    light->SetUseTimer(false);
    light->SetState(TrafficLightState::Red);
  }
  _currentLight = 0;
  TrafficLights.front()->SetState(TrafficLightState::Green);
  AddUntilDisabled(Interval(GreenTime).Subscribe([this] { Switch(); }));
}

void VehicleCrossLightSwitcher::Switch() {
  TrafficLights[_currentLight]->SetState(TrafficLightState::Red);
  // Three lights go 0, 1, 2 and then 0 again.
  _currentLight = (_currentLight + 1) % TrafficLights.size();
  TrafficLights[_currentLight]->SetState(TrafficLightState::Green);
}

}  // namespace legacy
