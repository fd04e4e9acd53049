/*
 * Lets the stop lines of a junction have green one by one, driven by fixed steps. One timer serves
 * both phases: it counts the green of the current line, then the wait while all are red. The index
 * moves on when a green ends, so the wait already belongs to the next line.
 */
#include "game/legacy/traffic/obstacles/TrafficLights.h"

#include "engine/frame/FixedSteps.h"
#include "engine/streams/Timers.h"
#include "game/legacy/traffic/obstacles/ObstacleTrackerView.h"

namespace legacy {

COMPONENT(TrafficLightObstacleView)
COMPONENT(TrafficLightSystemView)

void TrafficLightObstacleView::Fields(engine::Fields& f) {
  ObstacleView::Fields(f);
  f("GreenTime", GreenTime);
  f("RedLamp", _redLamp);
  f("GreenLamp", _greenLamp);
}

void TrafficLightObstacleView::SetRed(bool isRed) {
  Owner().SetActive(isRed);
  _redLamp->SetActive(isRed);
  _greenLamp->SetActive(!isRed);
}

void TrafficLightSystemView::Fields(engine::Fields& f) {
  f("Obstacles", Obstacles);
  f("VehicleSensor", VehicleSensor);
  f("MinWaitTime", MinWaitTime);
  f("MaxWaitTime", MaxWaitTime);
}

TrafficLightLogic::TrafficLightLogic(Ref<TrafficLightSystemView> view)
    : _view(std::move(view)), _timer(_view->MaxWaitTime) {
  StopAll();
  // Without lines there is nothing to switch, and the modulo in Update would divide by zero.
  if (_view->Obstacles.empty()) return;
  AddTo(this, EveryFixedUpdate().Subscribe([this] { Update(The<FixedSteps>().Length()); }));
}

void TrafficLightLogic::Update(float seconds) {
  _timer -= seconds;
  if (_isGreen) {
    if (_timer >= 0) return;
    StopAll();
    _currentIndex = (_currentIndex + 1) % _view->Obstacles.size();
    _timer = _view->MaxWaitTime;
    _isGreen = false;
  } else if (_timer < 0 || IsClear()) {
    StopAll();
    auto& line = *_view->Obstacles[_currentIndex];
    line.SetRed(false);
    _timer = line.GreenTime;
    _isGreen = true;
  }
}

bool TrafficLightLogic::IsClear() const {
  // The timer counts down from the maximum: with 10 at most and 2 at least, the sensor is heeded
  // once 8 or less are left.
  return _timer <= _view->MaxWaitTime - _view->MinWaitTime && !_view->VehicleSensor->HasObstacle();
}

void TrafficLightLogic::StopAll() {
  for (auto& line : _view->Obstacles) line->SetRed(true);
}

}  // namespace legacy
