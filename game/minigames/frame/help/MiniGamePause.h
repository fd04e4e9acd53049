#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"

namespace minigames::frame {

// How a game stands still while its help is open. Each game that must has its own.
class MiniGamePause : public Component {
 public:
  void Init(const Ref<ReadOnlyProperty<bool>>& onboardActive) {
    AddTo(this, onboardActive->Subscribe([this](bool isPaused) { SetPause(isPaused); }));
  }

  virtual void SetPause(bool isPaused) = 0;
};

}  // namespace minigames::frame
