#include "game/legacy/menus/AnswerWait.h"

#include "engine/tasks/Combine.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace legacy {

CompletionSource<> WaitForAnswer() {
  // Without a network, some answers never come.
  constexpr float Longest = 30;
  CompletionSource<> answered;
  if (auto sign = The<AnswerWait>().Sign.Lock()) {
    sign->During(WhenAny(answered.GetTask(), Delay(Longest, TimeKind::Real)));
  }
  return answered;
}

}  // namespace legacy
