/*
 * Guards the order of a swap: it is requested while idling, then performed and finished, and may
 * then be undone. Each method goes through `Step`, which moves to the next state, or logs an error
 * and leaves the state alone. The cells and flags change only after an allowed step.
 */
#include "game/minigames/match3/board/SwapTrackSystem.h"

#include "engine/base/Log.h"

namespace match3 {

bool SwapTrackSystem::Request(IntVec2 first, IntVec2 second, bool booster) {
  if (!Step("request", IsIdling(), SwappingState::Requesting)) return false;
  std::tie(_first, _second, _swappedByUser, _boosterUsed) = std::tuple(first, second, true, booster);
  return true;
}

bool SwapTrackSystem::Perform() {
  // An undo is performed and finished like a request.
  return Step("perform", _state == SwappingState::Requesting || _state == SwappingState::Undoing,
              SwappingState::Performing);
}

bool SwapTrackSystem::Finish() { return Step("finish", _state == SwappingState::Performing, SwappingState::Finishing); }

bool SwapTrackSystem::Undo(IntVec2 first, IntVec2 second) {
  if (!Step("undo", _state == SwappingState::Finishing, SwappingState::Undoing)) return false;
  // Both flags are cleared, as the way back isn't the player's swap.
  std::tie(_first, _second, _swappedByUser, _boosterUsed) = std::tuple(first, second, false, false);
  return true;
}

bool SwapTrackSystem::Step(std::string_view name, bool isAllowed, SwappingState next) {
  if (isAllowed) {
    _state = next;
  } else {
    Log::Error("unsupported for {} state: {}", name, NameOf(_state));
  }
  return isAllowed;
}

}  // namespace match3
