#pragma once

#include "game/town/population/ai/BaseBehavior.h"

namespace town::population {

struct ScoreRange {
  float Min = 0, Max = 0;
};

// Tells how well a behaviour suits the moment.
struct Qualifier {
  ScoreRange Range;
  std::function<float(ScoreRange)> GetScore;
  float LastScore = 0;

  // A score out of the range is clamped, with a warning.
  float ComputeScore();
};

struct Decision;

// Hears of each qualifier that has been scored.
using SolverListener = std::function<void(const Decision&, const Qualifier&)>;

// A behaviour, and what speaks for it.
struct Decision {
  // For those who watch.
  std::string_view Name;
  Ref<BaseBehavior> Behavior;
  std::vector<Qualifier> Qualifiers;
  float LastScore = 0;

  float GetTotalScore(const SolverListener& listener = {});
  float MaxScore() const;
};

// Picks the decision with the highest score, and of equal ones the first. One that can't win any more isn't scored.
class Solver {
 public:
  void AddDecision(Decision decision) { _decisions.push_back(std::move(decision)); }

  // Nothing when none has a behaviour.
  const Decision* Solve(const SolverListener& listener = {});

 private:
  std::vector<Decision> _decisions;
};

}  // namespace town::population
