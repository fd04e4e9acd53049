/*
 * Keeps a shield active while input is locked: `Lock` raises it at once, and `Apply` matches it to
 * `_isLocked` at the end of the frame.
 */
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

void UiInputLockLogic::Lock() {
  _isLocked = true;
  if (_shield) _shield->SetActive(true);
}

void UiInputLockLogic::Apply() {
  if (_shield) _shield->SetActive(_isLocked);
  // Lets only the first locked frame through, so fingers are taken once per lock.
  if (std::exchange(_hasTakenFingers, _isLocked) || !_isLocked) return;
  The<PointerEvents>().TakeAllFingers();
}

}  // namespace town
