/*
 * Keeps one count of held locks, which stops at zero, and lets its changes lock and unlock; a
 * second Init does nothing.
 */
#include "game/town/input/BaseInputLockLogic.h"

namespace town {

void BaseInputLockLogic::Init(const Observable<bool>& setInputLocked) {
  if (std::exchange(_initialized, true)) return;
  AddTo(this, _locksCount->Subscribe([this](int count) { count > 0 ? Lock() : Unlock(); }));
  AddTo(this, setInputLocked.Subscribe([this](bool isLocked) {
    _locksCount->Set(std::max(0, _locksCount->Value() + (isLocked ? 1 : -1)));
  }));
}

}  // namespace town
