#pragma once

#include "engine/base/Ref.h"

namespace engine {

// One step of what happens to an `EcsWorld` in a frame.
class IEcsSystem {
 public:
  virtual ~IEcsSystem() = default;

  // Once, when all systems are there.
  virtual void Init() {}
  virtual void Run() {}
};

// Systems that take their turns in the order in which they were added. What one of them throws in a frame is logged,
// and the next goes on.
class EcsSystems {
 public:
  void Add(Ref<IEcsSystem> system) { _systems.push_back(std::move(system)); }
  void Init();
  void Run();
  // Also in the midst of a run, which then ends.
  void Clear() { _systems.clear(); }

 private:
  std::vector<Ref<IEcsSystem>> _systems;
};

}  // namespace engine
