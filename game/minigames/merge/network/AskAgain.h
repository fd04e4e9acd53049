#pragma once

#include "engine/frame/Clock.h"
#include "engine/tasks/Task.h"

namespace minigames::merge {

// Has `ask` called again when its answer is lost on the way, so it has to be something that may come twice. On a line
// that hangs each attempt takes a minute, and the player waits: there one is enough.
template <class Ask>
std::invoke_result_t<Ask> AskAgain(Ask ask) {
  constexpr int MostAttempts = 3;
  constexpr double Patience = 10;
  double start = The<Clock>().RealTime();
  auto answer = co_await ask();
  for (int attempt = 1; attempt < MostAttempts && !answer && The<Clock>().RealTime() - start < Patience; ++attempt) {
    answer = co_await ask();
  }
  co_return answer;
}

}  // namespace minigames::merge
