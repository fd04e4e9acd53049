#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::merge {

// Counts merges that follow from each other: each takes what the one before has made.
class MergeComboLogic final : public BaseDisposable {
 public:
  // How many have followed the first one.
  const Ref<Property<int>> ComboStatus = AddTo(this, New<Property<int>>());

  void RegisterMergeEvent(IntVec2 from, IntVec2 to) {
    bool follows = _lastMerged == from || _lastMerged == to;
    _lastMerged = to;
    ComboStatus->Set(follows ? ComboStatus->Value() + 1 : 0);
  }

  // Something else was done.
  void BreakCombo() {
    _lastMerged.reset();
    ComboStatus->Set(0);
  }

 private:
  std::optional<IntVec2> _lastMerged;
};

}  // namespace minigames::merge
