#pragma once

#include "engine/base/Enum.h"
#include "engine/math/Vector.h"

namespace match3 {

enum class SwappingState { Requesting, Performing, Finishing, Undoing, Idling };
BOOST_DESCRIBE_ENUM(SwappingState, Requesting, Performing, Finishing, Undoing, Idling)

// The one swap that is under way. A step out of turn is logged and refused.
class SwapTrackSystem final : public Object {
 public:
  SwappingState State() const { return _state; }
  bool IsIdling() const { return _state == SwappingState::Idling; }
  IntVec2 First() const { return _first; }
  IntVec2 Second() const { return _second; }
  // False on the way back.
  bool SwappedByUser() const { return _swappedByUser; }
  bool BoosterUsed() const { return _boosterUsed; }
  bool IsOnSwap(IntVec2 coord) const { return !IsIdling() && (coord == _first || coord == _second); }

  bool Request(IntVec2 first, IntVec2 second, bool booster);
  bool Perform();
  bool Finish();
  bool Undo(IntVec2 first, IntVec2 second);
  void End() { _state = SwappingState::Idling; }

 private:
  bool Step(std::string_view name, bool isAllowed, SwappingState next);

  SwappingState _state = SwappingState::Idling;
  IntVec2 _first{0, 0}, _second{0, 0};
  bool _swappedByUser = false, _boosterUsed = false;
};

}  // namespace match3
