#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"
#include "engine/streams/Property.h"
#include "engine/tasks/CompletionSource.h"

namespace town {
class WaitSign;
}
namespace ui::zorvik {
class ZorvikScreenUI;
}

namespace legacy {

// The sign over the town for what no button or sheet is seen to wait for. Each town has its own.
struct AnswerWait final : Module {
  WeakRef<town::WaitSign> Sign;
  // Whether no menu is open.
  Ref<ReadOnlyProperty<bool>> IsTownBare;
};

// In seconds. By then every request has been given up; without a network, some answers never come.
inline constexpr float LongestAnswerWait = 50;

// Shows it when an answer takes longer than a moment, until the source is completed:
//
//     auto answered = WaitForAnswer(this);
//     parser->RequestData(true, [answered](auto&) { answered.Complete(); });
//
// It goes with the screen on which the player waits; with none, that is the bare town.
CompletionSource<> WaitForAnswer(const Ref<ui::zorvik::ZorvikScreenUI>& screen = nullptr);

// The same until the player goes to another menu, whichever they are on.
CompletionSource<> WaitForAnswerOnMenu();

// For an answer that can't be had. Nobody waits any more who has left, or asked again.
void TellOfNoAnswer(const CompletionSource<>& answered);

// The same over the bare town until a task is done: `auto claim = co_await WaitForAnswer(ClaimPinata(id));`.
template <class T>
Task<T> WaitForAnswer(Task<T> answer) {
  auto answered = WaitForAnswer();
  try {
    co_await answer;
  } catch (...) {
    // The caller hears of it below.
  }
  answered.Complete();
  co_return co_await answer;
}

}  // namespace legacy
