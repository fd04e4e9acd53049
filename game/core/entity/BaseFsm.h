#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace core {

// One stay in a state of a `BaseFsm`. It begins its work in `Start`, ends it when it is disposed, and is never started
// again.
class IFsmState : public virtual IDisposable {
 public:
  virtual void Start() = 0;
};

// An entity that is in one of several exclusive states, or in none. Each change makes a new state object.
class BaseFsm : public BaseDisposable {
 protected:
  // Disposes the current state before the next one starts; nothing means that no state follows.
  void SetState(Ref<IFsmState> next);

  // Releases what the entity holds itself; runs after the current state and before anything registered is disposed.
  virtual void OnDisposeFsm() {}

 private:
  void OnDispose() final;

  Ref<IFsmState> _currentState;
};

}  // namespace core
