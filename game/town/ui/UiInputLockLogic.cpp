#include "game/town/ui/UiInputLockLogic.h"

#include "engine/canvas/PointerEvents.h"
#include "engine/streams/Timers.h"

namespace town {

UiInputLockLogic::UiInputLockLogic(Ref<SceneObject> shield, const Observable<bool>& setInputLocked)
    : _shield(std::move(shield)) {
  _shield->SetActive(false);
  Init(setInputLocked);
  AddTo(this, EveryEndOfFrame().Subscribe([this] { Apply(); }));
}

void UiInputLockLogic::Apply() {
  if (!_shield || _shield->IsActive() == _isLocked) return;
  _shield->SetActive(_isLocked);
  if (!_isLocked) return;
  // Fingers that were down already lose what they hold.
  The<PointerEvents>().SetEnabled(false);
  The<PointerEvents>().SetEnabled(true);
}

}  // namespace town
