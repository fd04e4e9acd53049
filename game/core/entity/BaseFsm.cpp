#include "game/core/entity/BaseFsm.h"

#include "engine/base/Log.h"

namespace core {

void BaseFsm::SetState(Ref<IFsmState> next) {
  if (auto current = _currentState) current->Dispose();
  _currentState = next;
  if (next) next->Start();
}

void BaseFsm::OnDispose() {
  FirstFailure failure;
  failure.Guard([this] { SetState(nullptr); });
  failure.Guard([this] { OnDisposeFsm(); });
  failure.Throw();
}

}  // namespace core
