/*
 * Adds up the clamped qualifier scores of a decision and keeps the best total in one pass, in the
 * order in which the decisions were added.
 */
#include "game/town/population/ai/Solver.h"

#include "engine/base/Log.h"

namespace town::population {

float Qualifier::ComputeScore() {
  float score = GetScore(Range);
  if (score < Range.Min || score > Range.Max) {
    Log::Warning("AI: qualifier trying to return score out of range, score was clamped");
  }
  return LastScore = std::clamp(score, Range.Min, Range.Max);
}

float Decision::GetTotalScore(const SolverListener& listener) {
  float sum = 0;
  for (auto& qualifier : Qualifiers) {
    sum += qualifier.ComputeScore();
    if (listener) listener(*this, qualifier);
  }
  return LastScore = sum;
}

float Decision::MaxScore() const {
  float sum = 0;
  for (auto& qualifier : Qualifiers) sum += qualifier.Range.Max;
  return sum;
}

const Decision* Solver::Solve(const SolverListener& listener) {
  const Decision* chosen = nullptr;
  // Starts at the lowest float, so that even a negative total can win.
  float best = std::numeric_limits<float>::lowest();
  for (auto& decision : _decisions) {
    // Clamping keeps a total at or below `MaxScore`, so once the best is 21, a decision with a
    // maximum of 20 is skipped and its qualifiers aren't called.
    if (!decision.Behavior || decision.MaxScore() < best) continue;
    if (float score = decision.GetTotalScore(listener); score > best) {
      chosen = &decision;
      best = score;
    }
  }
  return chosen;
}

}  // namespace town::population
