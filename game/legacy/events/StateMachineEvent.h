#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/core/graph/StateMachine.h"

namespace legacy {

// Tells whether the menus are in one state. The one in which they are now counts only when they come back to it.
class StateMachineEvent final : public BaseDisposable {
 public:
  StateMachineEvent(const Ref<core::graph::StateMachine>& menus, std::string stateId) {
    AddTo(this, menus->OnStateChanged().Subscribe(
                    [isActive = _isEventActive, stateId = std::move(stateId)](
                        const std::string&, const std::string& to) { isActive->Set(to == stateId); }));
  }

  Ref<ReadOnlyProperty<bool>> IsEventActive() const { return _isEventActive; }

 private:
  const Ref<Property<bool>> _isEventActive = AddTo(this, New<Property<bool>>(false));
};

}  // namespace legacy
