#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Runtime.h"
#include "engine/blank/Blank.h"
#include "engine/test/Census.h"
#include "engine/test/ErrorWatch.h"

namespace engine {

// A game of its own for one test. Time passes only when the test says so, the shared random numbers and the date are
// the same in every run, and what is stored is gone afterwards. An error in the log that wasn't expected fails the
// test.
//
// It owns what the test itself listens to: `AddTo(game, ...)`, `->OnComplete(game, ...)`.
class TestGame : public Lifetime {
 public:
  TestGame();
  ~TestGame();

  // Ends the game and starts it again. What it has stored is still there, and the calendar goes on.
  void Restart();

  // One frame that comes that many seconds after the last, and after all outside work is done.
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

  // Errors with this in their text are as they should be, and the test fails without one. Before or after the fact.
  void ExpectError(std::string part) { _errors.Expect(std::move(part)); }
  // The errors logged so far, for a test that judges them itself.
  std::vector<std::string> TakeErrors() { return _errors.Take(); }

  // Until it is released, frames don't wait for other threads and hear nothing from them: the slowest of networks.
  void HoldOutsideWork();
  void ReleaseOutsideWork();
  // For a test that makes threads wait for itself: frames go on regardless, and hear of results as they come.
  void StopWaitingForOutsideWork() { _waitsForOutsideWork = false; }

  // The types of entities, components and scene objects that have ended and are still in memory, in alphabetical order.
  // Runs the frames in which such things are let go, without any time passing.
  std::vector<std::string> Survivors();

 private:
  void Start(DateTime now, TimeSpan zone);

  ErrorWatch _errors;
  Census _census;
  std::optional<Runtime> _runtime;
  bool _waitsForOutsideWork = true;
};

}  // namespace engine
