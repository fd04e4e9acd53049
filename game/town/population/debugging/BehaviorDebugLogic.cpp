/*
 * Listens to a character's solver and gathers its scores and changes of behavior into one report,
 * which is handed out by a timer.
 */
#include "game/town/population/debugging/BehaviorDebugLogic.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace town::population {

BehaviorDebugLogic::BehaviorDebugLogic(Ref<SolveLogic> decisions, std::function<void(const BehaviorReport&)> show)
    : _decisions(std::move(decisions)) {
  _decisions->SendSolverEvents = true;
  AddTo(this, _decisions->SolverEvents().Subscribe([this](const SolverEvent& event) {
    // The first score of another solve clears the old ones, so a report never mixes two solves.
    if (!_report.Scores.empty() && _report.Scores.back().Solve != event.Solve) _report.Scores.clear();
    _report.Scores.push_back(event);
  }));
  AddTo(this, _decisions->ActiveBehavior()->Subscribe([this](std::string_view name) {
    // Empty names are skipped, so Previous keeps the last real behavior.
    if (!name.empty()) _report.Previous = std::exchange(_report.Current, name);
  }));
  AddTo(this, Interval(0, 1).Subscribe([this, show] { TryInvoke(show, _report); }));
}

}  // namespace town::population
