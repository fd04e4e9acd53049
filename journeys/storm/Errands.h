#pragma once

#include "journeys/player/LeveledGame.h"
#include "journeys/storm/PatientHands.h"
#include "journeys/week/Newcomer.h"

namespace journeys {

// What players come for, in bad weather: the week's player goes after missions, gifts, purchases and orders, wins
// levels of all games, and keeps accounts. A deed may come to nothing there, but the player is told so; and it never
// comes to half of itself, or to twice as much.
class Errands {
 public:
  Errands(PatientHands& hands, Lookout& lookout, uint32_t seed);

  void Run(Seconds time);
  // When the weather is fair again: whether each win has arrived.
  void CountWins();

 private:
  // What a single deed adds to once at most.
  struct Books {
    int64_t Things = 0;
    int Payments = 0;
  };

  void Do(const std::function<void()>& deed);
  void WinALevel();
  // The board has to be found again as it was left.
  void MergeForAWhile();
  // Of any kind, for any currency.
  void BuySomething();
  Books ReadBooks();

  PatientHands& _hands;
  Lookout& _lookout;
  Newcomer _newcomer;
  Outlook _outlook;
  Random _luck;
  // By the games' ids: the highest level that was won here.
  std::map<std::string, int> _wins;
};

}  // namespace journeys
