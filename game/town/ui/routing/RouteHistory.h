#pragma once

#include "engine/base/Object.h"
#include "game/core/containers/HistoryStack.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

// The last states that were routed, with the one on the screen on top. It begins with the empty state, and that is also
// what it gives wherever it has none.
class RouteHistory final : public Object {
 public:
  static constexpr int UsualSize = 8;

  explicit RouteHistory(int historySize = UsualSize);

  RouteState GetState(int depth) const;
  RouteState GetCurrentState() const { return GetState(0); }
  bool IsEmpty() const { return _historyStack.IsEmpty(); }
  // Whether the top has the same widgets in the same order.
  bool IsStateEqualsPrevious(const RouteState& state) const;
  // Newest first.
  std::vector<RouteState> ToList() const { return _historyStack.GetHistory(); }

  void Push(RouteState nextState) { _historyStack.Push(std::move(nextState)); }
  void Undo() { _historyStack.TryPop(); }
  void Clear() { _historyStack.Clear(); }
  // Keeps the top and gives it another way back, of which the first state ends deepest.
  void Override(const std::vector<RouteState>& overrideHistory);
  // Takes a state out of the way back, wherever it lies below the top.
  void Forget(const RouteState& state);

 private:
  HistoryStack<RouteState> _historyStack;
};

}  // namespace town
