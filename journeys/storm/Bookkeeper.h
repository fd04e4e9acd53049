#pragma once

#include "journeys/monkey/Monkey.h"
#include "journeys/player/LeveledGame.h"
#include "journeys/storm/PatientHands.h"
#include "journeys/week/Newcomer.h"

namespace journeys {

// Goes after what players come for, in bad weather, and keeps accounts of it: missions, gifts, purchases and orders
// like the week's player, and levels of all games. A deed may come to nothing there, but the player is told so; and it
// never comes to half of itself, or to twice as much.
class Bookkeeper {
 public:
  Bookkeeper(PatientHands& hands, Monkey& monkey, Lookout& lookout, uint32_t seed);

  void Run(Seconds time);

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
  Monkey& _monkey;
  Lookout& _lookout;
  Newcomer _newcomer;
  Outlook _outlook;
  Random _luck;
};

}  // namespace journeys
