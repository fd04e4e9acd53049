#pragma once

#include "journeys/merge/MergeMemory.h"
#include "journeys/merge/MergeVisit.h"

namespace journeys {

// A player who comes to the merge-two game three times a day, and plays until their energy is gone. After each visit
// the game is put away and forgotten by the device, and must be found again as it was left.
class MergeDays {
 public:
  // `tell` hears a line for each day, and all complaints.
  MergeDays(uint32_t seed, std::function<void(const std::string&)> tell);

  void PlayDay(int visits = 3);

  // Back to the town, which finds out whether anything of the game is left.
  void Leave();

  const std::vector<std::string>& Complaints() const { return _complaints; }
  journeys::Player& Player() { return _player; }

 private:
  struct Sums {
    int Touches = 0, Merges = 0, Orders = 0, Coins = 0;
    TimeSpan Played{};
    std::vector<std::string> NewThings;
  };

  void Visit(Sums& today);
  void Review(const merge::GameRules& rules, Sums& today);
  void Complain(const std::string& complaint);

  journeys::Player _player;
  std::function<void(const std::string&)> _tell;
  std::vector<std::string> _complaints;
  DateTime _firstMorning;
  int _day = 0;
  std::optional<MergeMemory> _memory;
  std::set<std::string> _knownThings;
  // Since when customers have been waiting.
  std::map<int, DateTime> _waitingSince;
  int _lockedCells = 0;
};

}  // namespace journeys
