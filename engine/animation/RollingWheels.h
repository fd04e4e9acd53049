#pragma once

#include "engine/scene/Transform.h"

namespace engine {

// Turns the wheels below its object as far as it has come, whoever moves it. A wheel is an object with the name below,
// whose axle is its x axis; how high it is above the vehicle's own place is its radius.
class RollingWheels final : public Component {
 public:
  static constexpr std::string_view WheelName = "WheelMesh";

  void OnEnable() override { _last.reset(); }
  void OnStart() override { FindWheels(GetTransform(), 0); }
  void OnLateUpdate() override;

 private:
  struct Wheel {
    Ref<Transform> Place;
    float Radius;
    float Angle = 0;
  };

  void FindWheels(const Transform& parent, float height);

  std::vector<Wheel> _wheels;
  std::optional<Vec3> _last;
};

}  // namespace engine
