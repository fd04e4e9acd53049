#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace legacy {

enum class TrafficLightState { Red, YellowToGreen, Green, YellowToRed };
BOOST_DESCRIBE_ENUM(TrafficLightState, Red, YellowToGreen, Green, YellowToRed)

// A traffic light that goes through its colours by itself, unless a switcher has it. For those who draw roads.
class VehicleTrafficLight final : public Component {
 public:
  bool Active = true;
  // Along its road.
  float Position = 0;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  TrafficLightState State() const { return _state; }
  void SetState(TrafficLightState state) { _state = state; }
  bool UseTimer() const { return _useTimer; }
  // The time of its present colour begins anew.
  void SetUseTimer(bool useTimer);

  // Only when it has changed by itself.
  Observable<> StateChanged() const { return _stateChanged; }

 private:
  bool _useTimer = true;
  TrafficLightState _state = TrafficLightState::Red;
  // Seconds of each state.
  std::vector<float> _timers{5, 1, 5, 1};
  float _timer = 0;
  Subject<> _stateChanged{this};
};

// Gives green to one light of a junction after the other.
class VehicleCrossLightSwitcher final : public Component {
 public:
  std::vector<Ref<VehicleTrafficLight>> TrafficLights;
  float GreenTime = 1;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Switch();

  size_t _currentLight = 0;
};

}  // namespace legacy
