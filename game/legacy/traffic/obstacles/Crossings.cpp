/*
 * Steps a crossing through a cycle on a regular tick: vehicles green, wait for the vehicle sensors
 * to empty, people green, wait for the people's sensors to empty. The end of each green locks both
 * sides, and the end of each wait opens just one of them. The greens are bound by the timer, while
 * the waits last for as long as a sensor is touched.
 */
#include "game/legacy/traffic/obstacles/Crossings.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/legacy/characters/units/GateView.h"
#include "game/legacy/traffic/obstacles/ObstacleTrackerView.h"

namespace legacy {

COMPONENT(CrossingSystemView)

void CrossingSystemView::Fields(engine::Fields& f) {
  f("UnitGates", UnitGates);
  f("UnitsSensors", UnitsSensors);
  f("VehicleObstacles", VehicleObstacles);
  f("VehiclesSensors", VehiclesSensors);
  f("UnitsGreenTime", UnitsGreenTime);
  f("VehicleGreenTime", VehicleGreenTime);
}

void CrossingSystemView::SetVehiclesObstaclesActive(bool isActive) {
  for (auto& line : VehicleObstacles) line->SetActive(isActive);
}

void CrossingSystemView::SetUnitGatesOpened(bool isOpened) {
  for (auto& gate : UnitGates) gate->Opened = isOpened;
}

bool CrossingSystemView::IsAnyIn(const std::vector<Ref<ObstacleTrackerView>>& sensors) {
  return std::ranges::any_of(sensors, [](auto& sensor) { return sensor->HasObstacle(); });
}

CrossingLogic::CrossingLogic(Ref<CrossingSystemView> view, float updateInterval)
    : _view(std::move(view)), _lastTime(The<Clock>().Time()) {
  // People may be on it already, so it begins with a wait for them, and vehicles go first. This
  // also puts up the stop lines that the view took away when it awoke.
  LockAll(State::WaitZeroUnits);
  AddTo(this, Interval(updateInterval).Subscribe([this] { Update(); }));
}

void CrossingLogic::Update() {
  double now = The<Clock>().Time();
  // Takes the time that really passed, so late ticks don't add up. A green of 3 seconds with a
  // tick every 2 goes 3, 1, -1 and ends at the second tick, so it can overrun by about one
  // interval.
  _timer -= float(now - std::exchange(_lastTime, now));
  switch (_state) {
    case State::UnitsGreen:
      if (_timer < 0) LockAll(State::WaitZeroUnits);
      return;
    case State::WaitZeroUnits:
      if (CrossingSystemView::IsAnyIn(_view->UnitsSensors)) return;
      _view->SetVehiclesObstaclesActive(false);
      _timer = _view->VehicleGreenTime;
      _state = State::VehiclesGreen;
      return;
    case State::VehiclesGreen:
      if (_timer < 0) LockAll(State::WaitZeroVehicles);
      return;
    case State::WaitZeroVehicles:
      if (CrossingSystemView::IsAnyIn(_view->VehiclesSensors)) return;
      _view->SetUnitGatesOpened(true);
      _timer = _view->UnitsGreenTime;
      _state = State::UnitsGreen;
      return;
  }
}

void CrossingLogic::LockAll(State next) {
  _view->SetVehiclesObstaclesActive(true);
  _view->SetUnitGatesOpened(false);
  _state = next;
}

}  // namespace legacy
