#pragma once

#include "engine/tasks/Task.h"
#include "game/core/graph/State.h"

namespace legacy {

// The clouds as a state of the menus: they come, and the machine goes on to "loading_idle".
class LoadingShowState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  Task<> ShowClouds();
};

// They stay until the machine goes on to another state.
class LoadingIdleState final : public core::graph::State {
 public:
  void OnEnter() override;
  void OnExit() override;
};

}  // namespace legacy
