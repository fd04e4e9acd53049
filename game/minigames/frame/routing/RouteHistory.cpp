/*
 * Turns routed states into steps from one screen to the next, and keeps the states on a stack of
 * limited size. Redo merges, checks and pushes; Undo pops and returns to the state beneath.
 */
#include "game/minigames/frame/routing/RouteHistory.h"

namespace minigames::frame {

namespace {

WidgetIds Merge(const WidgetIds& current, const WidgetIds& next, StateMergeMode mode) {
  if (mode == StateMergeMode::Subtract) return Without(current, next);
  if (mode == StateMergeMode::Replace) return next;
  // With a and b present and c routed, AddFirst gives c, a, b and AddLast gives a, b, c.
  auto [first, last] = mode == StateMergeMode::AddFirst ? std::tie(next, current) : std::tie(current, next);
  WidgetIds ids = first;
  ids.insert(ids.end(), last.begin(), last.end());
  return ids;
}

}  // namespace

// Keeps the order of the first list and drops its doubles too: a, b, a without b is a.
WidgetIds Without(const WidgetIds& ids, const WidgetIds& others) {
  WidgetIds rest;
  auto isIn = [](const WidgetIds& list, const std::string& id) { return std::ranges::find(list, id) != list.end(); };
  for (auto& id : ids) {
    if (!isIn(others, id) && !isIn(rest, id)) rest.push_back(id);
  }
  return rest;
}

std::string ToString(const RouteState& state) {
  return fmt::format("{}", fmt::join(state.WidgetsIds, "<color=white>,</color>"));
}

// With at least two states, Undo has one to return to.
RouteHistory::RouteHistory(int historySize, RouteState initialState)
    : _historyStack(std::clamp(historySize, 2, MaxHistorySize)) {
  if (!initialState.WidgetsIds.empty()) _historyStack.Push(std::move(initialState));
}

const RouteState& RouteHistory::Current() const {
  static const RouteState Empty;
  auto* top = _historyStack.TryPeek(0);
  return top ? *top : Empty;
}

std::optional<RouteHistory::Step> RouteHistory::Redo(const RouteState& nextState) {
  // Both are copies, so the step stays valid when the stack changes below. The names refer into
  // it, and changes to `next` reach the caller.
  Step step{Current(), nextState};
  auto& [current, next] = step;
  if (next.MergeMode != StateMergeMode::Replace) {
    next.WidgetsIds = Merge(current.WidgetsIds, nextState.WidgetsIds, next.MergeMode);
    next.SortMode = StateSortMode::SortByOrder;
  }
  bool staysAbove = current.Layer > 0 && current.Layer == next.Layer;
  // A layer above 0 that came without a snapshot goes on without one.
  if (staysAbove && current.SnapshotMode == StateSnapshotMode::None && next.SnapshotMode != StateSnapshotMode::None) {
    Log::Warning("Switch snapshot mode to {}!", "None");
    next.SnapshotMode = StateSnapshotMode::None;
    next.SortMode = StateSortMode::SortByOrder;
  }
  // Compared after merging, so subtracting an absent widget ends here as well. Up to the layer
  // check the stack is untouched, and a throw leaves the history as it was.
  if (next.WidgetsIds == current.WidgetsIds) return {};
  if (std::abs(next.Layer - current.Layer) > 1) throw ArgumentError("Invalid state layer");

  // The present state makes way: after A and B, a skipping C leaves A and C, and Undo leads to A.
  if (next.HistoryMode == StateHistoryMode::Skip) _historyStack.TryPop();
  if (next.HistoryMode == StateHistoryMode::Custom) {
    _historyStack.Clear();
    for (auto& state : next.CustomHistory) _historyStack.Push(state);
  }
  // The ids are merged by now, and the stored state must stand for itself.
  next.MergeMode = StateMergeMode::Replace;
  _historyStack.Push(next);
  Print();
  return step;
}

// An empty history gives a step between two empty states.
RouteHistory::Step RouteHistory::Undo() {
  RouteState left = _historyStack.TryPop().value_or(RouteState());
  Print();
  return {std::move(left), Current()};
}

void RouteHistory::Print() const {
  std::vector<std::string> states;
  for (auto& state : GetHistory()) states.push_back(ToString(state));
  Log::Info("{}", fmt::join(states, "<color=cyan> << </color>"));
}

}  // namespace minigames::frame
