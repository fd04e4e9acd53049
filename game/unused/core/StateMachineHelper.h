#pragma once

#include "engine/scene/Component.h"

namespace core::graph {

// Lets animations and designers change the state, by setting `SetAsState`.
class StateMachineHelper final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  std::string StateId;
  bool SetAsState = false;
};

}  // namespace core::graph
