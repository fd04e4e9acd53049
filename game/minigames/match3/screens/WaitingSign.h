#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/SerialDisposable.h"

namespace match3 {

// Turns while something is on its way without which the game can't go on.
class WaitingSign final : public Component {
 public:
  // After so many seconds, so that it never just flashes up.
  void ShowAfter(float patience);
  void Hide();

 private:
  const Ref<SerialDisposable> _timer = AddTo(this, New<SerialDisposable>());
};

}  // namespace match3
