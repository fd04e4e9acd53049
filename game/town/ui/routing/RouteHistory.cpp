/*
 * Keeps the routed states in a stack of limited size and rebuilds that stack when the way back
 * changes. None of this moves a widget; the router reads the top and does that.
 */
#include "game/town/ui/routing/RouteHistory.h"

namespace town {

RouteHistory::RouteHistory(int historySize) : _historyStack(historySize) { Push(RouteState::Empty()); }

RouteState RouteHistory::GetState(int depth) const {
  auto* state = _historyStack.TryPeek(depth);
  return state ? *state : RouteState::Empty();
}

// Compares widgets only, not options. A cleared history equals nothing, not even the empty state.
bool RouteHistory::IsStateEqualsPrevious(const RouteState& state) const {
  auto* top = _historyStack.TryPeek(0);
  return top && top->Widgets == state.Widgets;
}

void RouteHistory::Override(const std::vector<RouteState>& overrideHistory) {
  // Taken before clearing, which would lose it.
  RouteState top = GetCurrentState();
  Clear();
  for (auto& state : overrideHistory) Push(state);
  Push(std::move(top));
}

void RouteHistory::Forget(const RouteState& state) {
  std::vector<RouteState> wayBack;
  auto states = ToList();
  for (auto& earlier : states | std::views::drop(1)) {
    // The list runs newest first, but `Override` wants the oldest first, so each state goes to the
    // front. With D, X, B, A and X forgotten, this gives A, B, and D returns on top.
    if (earlier != state) wayBack.insert(wayBack.begin(), earlier);
  }
  Override(wayBack);
}

}  // namespace town
