/*
 * Runs the systems in order, by index, because one of them may change the list meanwhile.
 */
#include "engine/ecs/EcsSystems.h"

#include "engine/base/Log.h"

namespace engine {

void EcsSystems::Init() {
  // The temporary `Ref` keeps a system alive even if its own `Init` clears the list.
  for (size_t i = 0; i < _systems.size(); ++i) Ref(_systems[i])->Init();
}

void EcsSystems::Run() {
  // The captured copy does the same during `Run`.
  for (size_t i = 0; i < _systems.size(); ++i) LogFailures([system = _systems[i]] { system->Run(); });
}

}  // namespace engine
