/*
 * Keeps the set of passed steps and reports new ones to the backend. The constructor joins the
 * steps given to it with those found in the preferences and starts sending the latter on.
 */
#include "game/minigames/merge/tutorial/TutorialSaveLogic.h"

#include "engine/base/Enum.h"
#include "engine/files/Preferences.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/tutorial/Steps.h"

namespace minigames::merge {

TutorialSaveLogic::TutorialSaveLogic(std::set<std::string> passedSteps, RequestPassStep requestPassStep)
    : _passedSteps(std::move(passedSteps)), _requestPassStep(std::move(requestPassStep)) {
  std::vector<std::string> steps;
  for (auto& step : EnumMembers<Steps>()) {
    if (The<Preferences>().Int(step.Name) >= 1) steps.emplace_back(step.Name);
  }
  // Counts them as passed before the backend has answered, so none is taught again meanwhile.
  _passedSteps.insert(steps.begin(), steps.end());
  if (!steps.empty()) SavePrefsSteps(steps);
}

void TutorialSaveLogic::TryPassStep(std::string_view step) {
  // A step already in the set isn't reported twice.
  if (!_passedSteps.emplace(step).second) return;
  Log::Info("Merge Tutor: try pass step {}", step);
  TryInvoke(_requestPassStep, std::string(step));
}

// Where one fails, the rest is tried again at the next start.
Task<> TutorialSaveLogic::SavePrefsSteps(std::vector<std::string> steps) {
  // `steps` is the coroutine's own copy, as the constructor's vector is gone while this waits.
  for (auto& step : steps) {
    co_await TryInvoke(_requestPassStep, step);
    The<Preferences>().Remove(step);
  }
}

}  // namespace minigames::merge
