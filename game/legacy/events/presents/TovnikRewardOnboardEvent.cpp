#include "game/legacy/events/presents/TovnikRewardOnboardEvent.h"

#include "engine/tasks/Waits.h"
#include "game/legacy/events/GameEventsPrefs.h"

namespace legacy {

Task<> TovnikRewardOnboardEvent::Explain() {
  // In which nothing else comes between the player and the present.
  constexpr float TimeToLook = 2.2f;
  auto isBack = [](const std::string&, const std::string& to) { return to == "main_screen_show"; };
  if (co_await VisitState("main_to_tovnik_reward_onboarding", isBack)) {
    _onOnboardingClosed->Execute();
    co_await Delay(TimeToLook);
    if (IsDisposed()) co_return;
    SetEventPref(EventPrefKeys::RewardOnboard, EventState::Completed);
  }
  Complete();
}

}  // namespace legacy
