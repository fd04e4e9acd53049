#pragma once

#include "journeys/monkey/Monkey.h"

namespace journeys {

// What `Bookkeeper` does, in the older town: it exchanges with the trader, wins levels of match-three, picks what
// regions and buildings have earned, uses partners' services and thinks of subscribing. Whatever comes of a deed, the
// menu shows what the player has, and a partner who was told to be open has their house.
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
  void UseAService();
  void LookAt(const Target& thing, float distance);
  void CompareCoins();
  void LookForHouses();

  Player& _player;
  Monkey& _monkey;
  Lookout& _lookout;
  Random _luck;
};

}  // namespace journeys
