#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace town {

// Keeps some kind of input off for as long as anybody holds a lock. Each true takes one, each false gives one back.
class BaseInputLockLogic : public BaseDisposable {
 protected:
  // For the constructor of the derived class, once that can lock and unlock.
  void Init(const Observable<bool>& setInputLocked);
  // Both may be called again and again.
  virtual void Lock() = 0;
  virtual void Unlock() = 0;

  void OnDispose() override { Unlock(); }

 private:
  Ref<Property<int>> _locksCount = AddTo(this, New<Property<int>>(0));
  bool _initialized = false;
};

}  // namespace town
