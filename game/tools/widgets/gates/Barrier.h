#pragma once

#include "engine/scene/Transform.h"

namespace legacy {
class GateView;
}

namespace tools::widgets {

// Shows whether a gate is open, with an arm and two lights.
class Barrier final : public Component {
 public:
  Ref<legacy::GateView> Gate;
  Ref<Transform> Arm;
  Ref<SceneObject> Go, Stop;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  float _angle = 0;
};

}  // namespace tools::widgets
