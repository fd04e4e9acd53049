#include "game/legacy/menus/AnswerWait.h"

#include "engine/tasks/Combine.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

CompletionSource<> WaitForAnswer(const Ref<ui::zorvik::ZorvikScreenUI>& screen) {
  // In seconds. By then every request has been given up; without a network, some answers never come.
  constexpr float Longest = 50;
  CompletionSource<> answered;
  auto& wait = The<AnswerWait>();
  auto sign = wait.Sign.Lock();
  if (!sign) return answered;
  sign->During(WhenAny(answered.GetTask(), Delay(Longest, TimeKind::Real)));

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

}  // namespace legacy
