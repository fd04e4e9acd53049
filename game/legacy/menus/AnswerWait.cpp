/*
 * Shows the town's wait sign until an answer comes, the longest wait is over or the place where
 * the player waits is gone. The caller gets a completion source; completing it ends the wait,
 * whoever does so first.
 */
#include "game/legacy/menus/AnswerWait.h"

#include "engine/tasks/Combine.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/core/graph/StateMachine.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

using core::graph::StateMachine;

namespace {

// The source comes by value, since this goes on after its caller has returned.
Task<> EndWithMenu(CompletionSource<> answered) {
  int step = StateMachine::StepsTaken();
  co_await WaitUntil([&] { return answered.IsDone() || step != StateMachine::StepsTaken(); });
  answered.Complete();
}

}  // namespace

CompletionSource<> WaitForAnswer(const Ref<ui::zorvik::ZorvikScreenUI>& screen) {
  CompletionSource<> answered;
  auto& wait = The<AnswerWait>();
  auto sign = wait.Sign.Lock();
  if (!sign) return answered;
  // The limit ends only the sign. The source stays open, so an answer after 50 seconds still
  // completes it.
  sign->During(WhenAny(answered.GetTask(), Delay(LongestAnswerWait, TimeKind::Real)));

  auto endWith = [&](const Observable<bool>& isShown) {
    auto isGone = isShown.Where([](bool isStillShown) { return !isStillShown; });
    AddTo(sign, isGone.First().Subscribe([answered] { answered.Complete(); }));
  };
  if (screen) {
    endWith(screen->VisibilityChanged());
  } else if (wait.IsTownBare && wait.IsTownBare->Value()) {
    endWith(wait.IsTownBare->Changes());
  }
  return answered;
}

CompletionSource<> WaitForAnswerOnMenu() {
  auto answered = WaitForAnswer();
  EndWithMenu(answered);
  return answered;
}

void TellOfNoAnswer(const CompletionSource<>& answered) {
  // Only a source that was still open leads to an error.
  if (answered.Complete()) The<api::ErrorHandler>().RaiseError(api::ErrorType::UnknownError);
}

}  // namespace legacy
