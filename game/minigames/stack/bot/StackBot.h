#pragma once

#include "game/minigames/stack/bot/StackTable.h"

namespace minigames::stack {

// Plays as people do: it sees the block come and taps a little too early or too late.
class StackBot {
 public:
  // `scatter` is how far off its taps are, in seconds, two times out of three.
  StackBot(StackTable& stack, uint32_t seed, float scatter) : _stack(stack), _luck(seed), _scatter(scatter) {}

  struct Tower {
    int Blocks = 0;
    float Seconds = 0;
    bool IsWon = false;
  };

  // Until it misses, or for five minutes.
  Tower Play();

 private:
  float NextError() { return _scatter * std::normal_distribution<float>()(_luck); }

  StackTable& _stack;
  std::mt19937 _luck;
  float _scatter;
};

}  // namespace minigames::stack
