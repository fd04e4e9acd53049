#pragma once

#include "engine/base/Lifetime.h"
#include "engine/tasks/Combine.h"

namespace network {

// For what has to arrive however long it takes, such as the news of a level that was won.

// Whether a try was in vain, because the backend itself hasn't answered: nobody did (status 0), or something on the way
// spoke for it, such as a gateway or the page of a hotel's network. A refused token (401) is an answer.
bool IsInVain(int status, const std::string& body);

// So many seconds are left between two tries. Each pause is twice as long as the one before, up to the longest.
float PauseAfter(int triesInVain, float longest = 15);

// Asks until there is an answer, with such a pause after each failure, `false` or nothing. Ends without one when its
// owner has ended: `auto ship = co_await UntilAnswered(*this, [this] { return LoadShip(); });`.
template <class Ask>
auto UntilAnswered(const Object& owner, Ask ask) -> decltype(ask()) {
  Lifeline line = &owner;
  Awaited<decltype(ask())> answer{};
  for (int tries = 1; !line.IsCut(); ++tries) {
    try {
      if ((answer = co_await ask())) break;
    } catch (const OperationCancelled&) {
      throw;
    } catch (const Failure& failure) {
      Log::Warning("This is tried again: {}", failure.what());
    }
    co_await Delay(PauseAfter(tries), TimeKind::Real);
  }
  co_return answer;
}

}  // namespace network
