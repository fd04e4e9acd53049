/*
 * Keeps one behaviour running at a time: a solve that picks a different one ends the old and
 * starts the new, and a completion ends it and solves at once.
 */
#include "game/town/population/ai/SolveLogic.h"

namespace town::population {

SolveLogic::SolveLogic(Solver solver)
    : _solver(std::move(solver)), _activeName(AddTo(this, New<Property<std::string_view>>())) {}

void SolveLogic::Resolve() {
  auto* chosen = IsDisposed() ? nullptr : Solve();
  if (!chosen || chosen->Behavior == _active) return;
  EndBehavior();
  // `_active` and the name are set before `Start`, because the behaviour may complete before that
  // returns, and its callback ends whatever is active.
  _active = chosen->Behavior;
  _activeName->Set(chosen->Name);
  chosen->Behavior->Start([this] {
    EndBehavior();
    Resolve();
  });
}

void SolveLogic::UpdateBehavior() {
  if (auto active = _active; active && !IsDisposed()) active->Update();
}

const Decision* SolveLogic::Solve() {
  ++_solves;
  if (!SendSolverEvents) return _solver.Solve();
  return _solver.Solve([this](const Decision& decision, const Qualifier& qualifier) {
    _solverEvents.OnNext({_solves, decision.Name, qualifier.LastScore});
  });
}

void SolveLogic::EndBehavior() {
  if (auto ending = std::exchange(_active, nullptr)) ending->End();
  _activeName->Set({});
}

}  // namespace town::population
