#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Scatters small balls over meshes, so that one sees where random points of them lie.
class TestScatter final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  bool _test = false;
  int _count = 100;
  std::vector<Ref<SceneObject>> _meshes;
  Ref<SceneObject> _ball;
};

}  // namespace tools
