#pragma once

#include "game/town/population/ai/SolveLogic.h"

namespace town::population {

// What a character has done before, what it does, and what its last solve has scored.
struct BehaviorReport {
  std::string_view Previous, Current;
  std::vector<SolverEvent> Scores;
};

// Watches a character think, and reports once a second.
class BehaviorDebugLogic final : public BaseDisposable {
 public:
  BehaviorDebugLogic(Ref<SolveLogic> decisions, std::function<void(const BehaviorReport&)> show);

 private:
  void OnDispose() override { _decisions->SendSolverEvents = false; }

  Ref<SolveLogic> _decisions;
  BehaviorReport _report;
};

}  // namespace town::population
