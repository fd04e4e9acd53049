#pragma once

#include "engine/input/Pointer.h"
#include "engine/math/Vector.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/input/Gesture.h"

namespace match3 {

// Makes gestures of the first finger, unless it comes down on the interface.
class UserInputLogic final : public BaseDisposable {
 public:
  // Positions are pixels.
  explicit UserInputLogic(std::function<void(ActionType, Vec2)> onGesture);

  // Where the touch began that is being followed.
  const std::optional<Vec2>& StartTouchPos() const { return _startTouchPos; }
  // Nothing more comes of it.
  void Forget() { _startTouchPos.reset(); }

 private:
  void Follow(const Pointer& touch);
  bool IsBeyondTap(Vec2 position) const;

  std::function<void(ActionType, Vec2)> _onGesture;
  std::optional<Vec2> _startTouchPos;
  bool _downInvoked = false;
};

}  // namespace match3
