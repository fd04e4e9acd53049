#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace engine {

// A game of its own for one test. Time passes only when the test says so, and the shared random numbers are the same in
// every run.
class TestGame {
 public:
  TestGame();

  // One frame that comes that many seconds after the last.
  void Frame(float seconds = 1.0f / 60);

  // Frames enough for that many seconds.
  void Run(float seconds);

  // What a player's finger does; each takes one frame. Positions are in pixels from the lower left corner.
  void Press(Vec2 position, int finger = 0);
  void Move(Vec2 position, int finger = 0);
  void Release(int finger = 0);
  void Tap(Vec2 position);

 private:
  Runtime _runtime;
};

}  // namespace engine
