/*
 * Follows the primary pointer on each input update and makes gestures of it. A touch stays
 * undecided until it leaves the tap threshold; one that never does gives a single `Click` when it
 * is released. Following lasts as long as the start position is set, so clearing that silences the
 * rest of the touch.
 */
#include "game/minigames/match3/input/UserInputLogic.h"

#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "game/core/ext/DeviceScreen.h"
#include "game/core/input/InputUtils.h"
#include "game/core/invoke/TryInvoke.h"

namespace match3 {

UserInputLogic::UserInputLogic(std::function<void(ActionType, Vec2)> onGesture) : _onGesture(std::move(onGesture)) {
  AddTo(this, The<Input>().OnUpdated([this] {
    if (auto* touch = The<Input>().PrimaryTouch()) Follow(*touch);
  }));
}

void UserInputLogic::Follow(const Pointer& touch) {
  if (touch.Phase == PointerPhase::Pressed) {
    _startTouchPos = InputUtils::IsPointerOverUi(touch.Position) ? std::nullopt : std::optional(touch.Position);
    _downInvoked = false;
    return;
  }
  if (touch.Phase == PointerPhase::Canceled) _startTouchPos.reset();
  if (!_startTouchPos) return;

  // A copy, because a gesture's receiver may call Forget and clear the member before the last line
  // reads it.
  Vec2 start = *_startTouchPos;
  bool isSwipe = IsBeyondTap(touch.Position);
  if (isSwipe && !std::exchange(_downInvoked, true)) TryInvoke(_onGesture, ActionType::Down, start);
  // Also with the `Down`, since a quick flick may be over in a single frame.
  if (_downInvoked && touch.Delta != Vec2(0)) TryInvoke(_onGesture, ActionType::Drag, touch.Position);
  if (touch.IsDown()) return;
  _startTouchPos.reset();
  TryInvoke(_onGesture, isSwipe ? ActionType::Up : ActionType::Click, isSwipe ? touch.Position : start);
}

bool UserInputLogic::IsBeyondTap(Vec2 position) const {
  constexpr float BaseThreshold = 15;
  // The threshold grows with the screen: a height of 1440 on a base of 1080 gives 20 pixels
  // instead of 15.
  float threshold = std::ceil(The<Screen>().Height() * BaseThreshold / The<DeviceScreen>().BaseResolution().y);
  return glm::distance(*_startTouchPos, position) > threshold;
}

}  // namespace match3
