#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LineRenderer;
}
namespace legacy {
class Spline;
class SplineCache;
class VehicleTrafficLight;
}  // namespace legacy

namespace tools::widgets {

// A road that goes on to wherever one taps, drawn with the tools of the older town. A taxi follows it, and stops for a
// red light.
class DrawnRoad final : public Component {
 public:
  Ref<legacy::Spline> Road;
  Ref<legacy::SplineCache> Cache;
  Ref<LineRenderer> Tarmac, Middle;
  Ref<legacy::VehicleTrafficLight> Light;
  Ref<SceneObject> Stop, Go;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void LeadTo(Vec3 place);
  void Draw();
  void Drive(float distance);

  Ref<Transform> _taxi;
  float _distance = 0;
};

}  // namespace tools::widgets
