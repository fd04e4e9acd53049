#pragma once

#include "journeys/monkey/Monkey.h"

namespace journeys {

// The same in the older town: exchanges with its trader, levels of its match-three, and what regions and buildings have
// earned. Whatever comes of a deed, the menu shows what the player has.
class OlderErrands {
 public:
  // The monkey knows the way home.
  OlderErrands(Player& player, Monkey& monkey, Lookout& lookout, uint32_t seed);

  void Run(Seconds time);
  // When the weather is fair again.
  void CountWins();

 private:
  void Trade();
  void WinALevel();
  void PickStars();
  void LookAt(const Target& thing, float distance);
  void CompareCoins();

  Player& _player;
  Monkey& _monkey;
  Lookout& _lookout;
  Random _luck;
  int _highestWin = 0;
};

}  // namespace journeys
