#pragma once

#include "engine/base/Runtime.h"
#include "engine/blank/Blank.h"

namespace engine {

// A game of its own for one test. Time passes only when the test says so, the shared random numbers are the same in
// every run, and what is stored is gone afterwards.
class TestGame {
 public:
  TestGame();
  ~TestGame();

  // Ends the game and starts it again. What it has stored is still there.
  void Restart();

  // One frame that comes that many seconds after the last.
  void Frame(float seconds = 1.0f / 60);

  // Frames enough for that many seconds.
  void Run(float seconds);

  // A working view in the active scene; see Blank.h.
  template <class T>
  Ref<T> Blank() {
    return engine::Blank<T>();
  }

  // What a player's finger does; each takes one frame. Positions are in pixels from the lower left corner.
  void Press(Vec2 position, int finger = 0);
  void Move(Vec2 position, int finger = 0);
  void Release(int finger = 0);
  void Tap(Vec2 position);

 private:
  void Start();

  std::optional<Runtime> _runtime;
};

}  // namespace engine
