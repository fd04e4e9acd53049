#pragma once

#include "game/core/graph/State.h"

namespace legacy {

class LoadingScreen;

// Lets the clouds come and goes on to "loading_idle".
class LoadingShowState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;

 private:
  Ref<LoadingScreen> _loadingScreen;
};

// The clouds are there until the machine goes on to another state.
class LoadingIdleState final : public core::graph::State {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnter() override;
  void OnExit() override;

 private:
  Ref<LoadingScreen> _loadingScreen;
};

}  // namespace legacy
