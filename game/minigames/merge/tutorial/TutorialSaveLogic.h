#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::merge {

// Knows which steps of the tutorial the player needn't see again.
class TutorialSaveLogic final : public BaseDisposable {
 public:
  // Tells the backend of a step by its name. It isn't asked again for as long as the game lasts.
  using RequestPassStep = std::function<Task<>(std::string)>;

  // What an earlier version of the game has remembered on the device counts as well, and moves to the backend.
  TutorialSaveLogic(std::set<std::string> passedSteps, RequestPassStep requestPassStep);

  bool IsStepPassed(std::string_view step) const { return _passedSteps.contains(std::string(step)); }
  void TryPassStep(std::string_view step);

 private:
  Task<> SavePrefsSteps(std::vector<std::string> steps);

  std::set<std::string> _passedSteps;
  RequestPassStep _requestPassStep;
};

}  // namespace minigames::merge
