#pragma once

#include "engine/scene/Component.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {
class GateView;
}

namespace legacy {

class ObstacleTrackerView;

// A zebra, with all that keeps people and vehicles apart there.
class CrossingSystemView final : public Component {
 public:
  // Those through which people walk onto it.
  std::vector<Ref<legacy::GateView>> UnitGates;
  std::vector<Ref<ObstacleTrackerView>> UnitsSensors;
  // Their stop lines, which are there while people may walk.
  std::vector<Ref<SceneObject>> VehicleObstacles;
  std::vector<Ref<ObstacleTrackerView>> VehiclesSensors;
  // How many seconds each side has.
  float UnitsGreenTime = 0;
  float VehicleGreenTime = 0;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { SetVehiclesObstaclesActive(false); }

  void SetVehiclesObstaclesActive(bool isActive);
  void SetUnitGatesOpened(bool isOpened);
  static bool IsAnyIn(const std::vector<Ref<ObstacleTrackerView>>& sensors);
};

// Lets people and vehicles over it in turn. In between, nobody may until those who are on it are gone.
class CrossingLogic final : public BaseDisposable {
 public:
  CrossingLogic(Ref<CrossingSystemView> view, float updateInterval);

 private:
  enum class State : uint8_t { UnitsGreen, WaitZeroUnits, VehiclesGreen, WaitZeroVehicles };

  void Update();
  void LockAll(State next);

  Ref<CrossingSystemView> _view;
  State _state = State::WaitZeroUnits;
  float _timer = 0;
  double _lastTime;
};

}  // namespace legacy
