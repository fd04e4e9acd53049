#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::hatch {

// The goals of a level, each with a slot that a pair of it opens.
class Slots final : public BaseDisposable {
 public:
  explicit Slots(std::vector<std::string> goals) : _goals(std::move(goals)), _isOpen(_goals.size()) {}

  // A pair has been collected; it may be none that was wanted.
  void Distribute(const std::string& name) {
    auto goal = std::ranges::find(_goals, name);
    auto slot = size_t(goal - _goals.begin());
    if (goal == _goals.end() || _isOpen[slot]) return;
    _isOpen[slot] = true;
    _slotOpened.OnNextEach(slot);
  }

  const std::vector<std::string>& Goals() const { return _goals; }
  bool IsWanted(const std::string& name) const {
    auto goal = std::ranges::find(_goals, name);
    return goal != _goals.end() && !_isOpen[size_t(goal - _goals.begin())];
  }
  bool AreAllOpen() const { return std::ranges::all_of(_isOpen, std::identity()); }

  // With its place among the goals.
  Observable<size_t> SlotOpened() const { return _slotOpened; }

 private:
  std::vector<std::string> _goals;
  std::vector<bool> _isOpen;
  Subject<size_t> _slotOpened{this};
};

}  // namespace minigames::hatch
