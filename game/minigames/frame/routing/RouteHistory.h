#pragma once

#include "game/core/containers/HistoryStack.h"
#include "game/minigames/frame/routing/RouteState.h"

namespace minigames::frame {

// The last states of a game's screen, with the present one on top. Where there is none, the screen is empty.
class RouteHistory {
 public:
  static constexpr int MaxHistorySize = 16;

  // It remembers at least two.
  explicit RouteHistory(int historySize, RouteState initialState = {});

  struct Step {
    RouteState From, To;
  };

  // Works out what a routed state leads to, and makes that the present one. Nothing when the screen has the same
  // widgets in the same order already, whatever else differs.
  std::optional<Step> Redo(const RouteState& nextState);
  Step Undo();

  const RouteState& Current() const;
  // Newest first.
  std::vector<RouteState> GetHistory() const { return _historyStack.GetHistory(); }

 private:
  void Print() const;

  HistoryStack<RouteState> _historyStack;
};

}  // namespace minigames::frame
