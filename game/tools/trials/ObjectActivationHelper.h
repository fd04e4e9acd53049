#pragma once

#include "engine/scene/SceneAction.h"

namespace tools {

// Has something happen when its object comes, and when it goes.
class ObjectActivationHelper final : public Component {
 public:
  void Fields(engine::Fields& f) override {
    f("OnEnableObject", _onEnableObject);
    f("OnDisableObject", _onDisableObject);
  }
  void OnEnable() override { DoAll(_onEnableObject); }
  void OnDisable() override { DoAll(_onDisableObject); }

 private:
  std::vector<SceneAction> _onEnableObject, _onDisableObject;
};

}  // namespace tools
