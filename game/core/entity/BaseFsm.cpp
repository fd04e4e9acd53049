#include "game/core/entity/BaseFsm.h"

namespace core {

void BaseFsm::SetState(Ref<IFsmState> next) {
  if (auto current = _currentState) current->Dispose();
  _currentState = next;
  if (next) next->Start();
}

void BaseFsm::OnDispose() {
  SetState(nullptr);
  OnDisposeFsm();
}

}  // namespace core
