#pragma once

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/population/ai/Solver.h"

namespace town::population {

// A qualifier that has just been scored. Those of one solve have the same number.
struct SolverEvent {
  int Solve = 0;
  std::string_view Decision;
  float Score = 0;
};

// Runs the behaviour that a solver picks, and solves again when that completes. Disposing it doesn't end the behaviour.
class SolveLogic final : public BaseDisposable {
 public:
  // Without it nothing is told to `SolverEvents`.
  bool SendSolverEvents = false;

  explicit SolveLogic(Solver solver);

  // The running behaviour goes on undisturbed if it wins again.
  void Resolve();
  void UpdateBehavior();

  // The name of the running behaviour's decision; empty between two.
  Ref<ReadOnlyProperty<std::string_view>> ActiveBehavior() const { return _activeName; }
  Observable<SolverEvent> SolverEvents() const { return _solverEvents; }

 private:
  const Decision* Solve();
  void EndBehavior();

  Solver _solver;
  Ref<BaseBehavior> _active;
  Ref<Property<std::string_view>> _activeName;
  Subject<SolverEvent> _solverEvents{this};
  int _solves = 0;
};

}  // namespace town::population
