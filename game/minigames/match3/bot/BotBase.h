#pragma once

#include "engine/math/Vector.h"

namespace match3 {

enum class BotTemper {
  // Waits for the board, makes the move that does most for the goals, and uses no boosters.
  Decent,
  // The same, but it also touches all over the board while the chips still fall.
  Impatient,
  // Makes the move that does least.
  Hopeless
};

struct BotOutcome {
  bool IsWin = false;
  int MovesSpent = 0;
  // It gives up at the first rest that has any.
  std::vector<std::string> Faults;
};

// What the bots of both match-three games have: patience, a finger, and a list of all that is amiss.
class BotBase {
 protected:
  // In seconds of the game's time.
  static constexpr double Patience = 60;

  explicit BotBase(std::function<void()> frame) : _frame(std::move(frame)) {}

  void Frame() { _frame(); }
  bool Within(double seconds, const std::function<bool()>& condition);
  // Until nothing has stirred for so many seconds, or it is over. False when that never comes.
  bool WaitForRest(double calm, const std::function<bool()>& isCalm, const std::function<bool()>& isOver);
  void Touch(Vec2 from, Vec2 to);
  void Check(bool isWrong, std::string what);

  std::vector<std::string> _faults;

 private:
  std::function<void()> _frame;
};

}  // namespace match3
