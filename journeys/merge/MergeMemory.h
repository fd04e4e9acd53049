#pragma once

#include "game/minigames/merge/rules/GameRules.h"

namespace journeys {

// All of the merge-two game that must be found again when it starts anew.
class MergeMemory {
 public:
  // How a difference begins that a reward explains.
  static constexpr std::string_view More = "more ";

  explicit MergeMemory(const minigames::merge::GameRules& rules);

  // What is otherwise later on than time alone would have it.
  std::vector<std::string> DifferencesTo(const MergeMemory& later) const;

 private:
  struct Thing {
    std::string Name;
    // When it will be open or recharged.
    std::optional<DateTime> ReadyAt;
    uint32_t Uses = 0;
  };

  // Whether nothing has gone from there. More may have come between.
  bool IsInventoryKeptBy(const MergeMemory& later) const;
  int EnergyAt(DateTime time) const;
  bool IsSame(const Thing& before, const Thing& now) const;

  DateTime _time;
  std::map<std::pair<int, int>, Thing> _things;
  std::vector<std::string> _inventory, _orders;
  int _coins, _energy, _mostEnergy;
  std::optional<DateTime> _nextPointAt;
  TimeSpan _recoverTime;
};

}  // namespace journeys
