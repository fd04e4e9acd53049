#pragma once

#include "journeys/monkey/Monkey.h"

namespace journeys {

// What `Bookkeeper` does, in the older town: it exchanges with the trader, wins levels of match-three, picks what
// regions and buildings have earned, and thinks of subscribing. Whatever comes of a deed, the menu shows what the
// player has.
class OlderBookkeeper {
 public:
  // The monkey knows the way home.
  OlderBookkeeper(Player& player, Monkey& monkey, Lookout& lookout, uint32_t seed);

  void Run(Seconds time);

 private:
  void Trade();
  void WinALevel();
  void PickStars();
  void Subscribe();
  void LookAt(const Target& thing, float distance);
  void CompareCoins();

  Player& _player;
  Monkey& _monkey;
  Lookout& _lookout;
  Random _luck;
};

}  // namespace journeys
