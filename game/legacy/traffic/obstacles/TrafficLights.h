#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"

namespace legacy {

class ObstacleTrackerView;

// The stop line of one way onto a junction. Its object is there while the light is red.
class TrafficLightObstacleView final : public ObstacleView {
 public:
  // How many seconds its green lasts.
  float GreenTime = 0;

  void Fields(engine::Fields& f) override;
  void SetRed(bool isRed);

 private:
  Ref<SceneObject> _redLamp, _greenLamp;
};

// A junction: its stop lines in the order in which they get green.
class TrafficLightSystemView final : public Component {
 public:
  std::vector<Ref<TrafficLightObstacleView>> Obstacles;
  Ref<ObstacleTrackerView> VehicleSensor;
  // For so many seconds all are red in any case, for those who couldn't stop any more; and after so many the next one
  // gets green even if the junction isn't clear.
  float MinWaitTime = 0;
  float MaxWaitTime = 0;

  void Fields(engine::Fields& f) override;
};

// Gives green to one way after the other. In between all are red until the junction is clear.
class TrafficLightLogic final : public BaseDisposable {
 public:
  explicit TrafficLightLogic(Ref<TrafficLightSystemView> view);

 private:
  void Update(float seconds);
  bool IsClear() const;
  void StopAll();

  Ref<TrafficLightSystemView> _view;
  size_t _currentIndex = 0;
  bool _isGreen = false;
  float _timer;
};

}  // namespace legacy
