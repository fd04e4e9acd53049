#pragma once

#include "engine/base/Lifetime.h"
#include "engine/base/Log.h"
#include "engine/tasks/Task.h"
#include "engine/tasks/Waits.h"

namespace engine {

// So many seconds are left between two tries. Each pause is twice as long as the one before, up to the longest.
float PauseAfter(int triesInVain, float longest = 15);

// Asks until there is an answer, with such a pause after each failure, `false` or nothing:
//
//     auto ship = co_await UntilAnswered(*this, [this] { return LoadShip(); });
//
// Throws `OperationCancelled` once its owner has ended.
template <class Ask>
auto UntilAnswered(const Object& owner, Ask ask) -> decltype(ask()) {
  Lifeline line = &owner;
  for (int tries = 1; !line.IsCut(); ++tries) {
    try {
      if (auto answer = co_await ask()) co_return answer;
    } catch (const OperationCancelled&) {
      throw;
    } catch (const Failure& failure) {
      Log::Warning("This is tried again: {}", failure.what());
    }
    co_await Delay(PauseAfter(tries), TimeKind::Real);
  }
  throw OperationCancelled();
}

// The same for what is asked again and again. `askers` counts those, and who comes later takes over: the others ask no
// more, and are cancelled.
template <class Ask>
auto UntilAnswered(const Object& owner, int& askers, Ask ask) {
  return UntilAnswered(owner, [&askers, number = ++askers, ask] {
    if (number < askers) throw OperationCancelled();
    return ask();
  });
}

}  // namespace engine
