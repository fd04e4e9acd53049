#pragma once

#include "journeys/player/Player.h"

namespace journeys {

// Some time in bad weather, by its seed: the same one brings the same messages, and the same doings of who plays.
struct Storm {
  enum class Doings {
    Monkey,           // all that can be tapped, at random
    Bookkeeper,       // what players come for, with accounts
    Arcade,           // the monkey goes from one arcade game to the next
    OlderMonkey,      // all that can be tapped in the older town's menus
    OlderBookkeeper,  // and there, too
  };

  uint32_t Seed = 1;
  Seconds Length = 10min;
  // How long it is watched afterwards whether anything comes by itself.
  Seconds Sunbath = 45s;
  // One of the prepared players.
  std::string Who = "settler";
  Doings What = Doings::Monkey;
  // Only the bookkeeper can play over real sockets, whose backend goes by a clock of its own.
  Wire Over = Wire::Memory;
};

// Lives through it, and fails the test on whatever no player should meet in it, and unless all is well again soon
// after.
void LiveThrough(const Storm& storm);

}  // namespace journeys
