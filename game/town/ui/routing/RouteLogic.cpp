/*
 * Changes the history first and moves the widgets afterwards. Each public call that leads to
 * another state queues a change from the old top to the new one, and `Work` takes these one by
 * one. `Begin` turns a change into a task with one move per widget that differs; the moves end in
 * any order, and the last one to end completes the task. Calls made from widgets or listeners
 * meanwhile only join the queue, so steps never interleave.
 */
#include "game/town/ui/routing/RouteLogic.h"

#include "engine/base/Lifetime.h"
#include "engine/base/Log.h"

namespace town {

namespace {

WidgetIds Without(const RouteState& state, const RouteState& other) {
  RouteState rest;
  for (auto& id : state.Widgets) {
    // The second check drops repeats, since an appended state may name a widget twice.
    if (!other.Contains(id) && !rest.Contains(id)) rest.Widgets.push_back(id);
  }
  return rest.Widgets;
}

}  // namespace

// From AB to CBD, A is hidden, C and D are shown, and B isn't touched. A mere change of order
// leaves both lists empty.
RouterStateDiff RouterStateDiff::Get(const RouteState& prevState, const RouteState& nextState) {
  return {Without(prevState, nextState), Without(nextState, prevState)};
}

// Appending CA to AB gives ABCA, repeats included; subtracting BD from that gives AC. Only the ids
// are merged, so the caller has to carry over the options and the setup.
RouteState RouteLogic::ResolveMergeMode(const RouteState& prevState, const RouteState& nextState,
                                        WidgetMergeMode mergeMode) {
  if (mergeMode == WidgetMergeMode::Subtract) return {Without(prevState, nextState)};
  WidgetIds ids = mergeMode == WidgetMergeMode::Append ? prevState.Widgets : WidgetIds();
  ids.insert(ids.end(), nextState.Widgets.begin(), nextState.Widgets.end());
  return {ids};
}

void RouteLogic::Route(const std::vector<RouteState>& states) {
  auto& history = *_ctx.History;
  // The ids are compared as given, before merging, so subtracting exactly what is on the screen is
  // ignored too.
  if (states.empty() || history.IsStateEqualsPrevious(states.back())) return;
  RouteState from = history.GetCurrentState();
  auto& last = states.back();
  // A popup that is there already is no further step: the way back from it would seem to lead nowhere.
  bool isAppended = last.Options.MergeMode == WidgetMergeMode::Append && !last.Options.IsPassing;
  if (isAppended && Without(last, from).empty()) return;
  // Merges with what is on the screen, not with the states before it in the chain, as those are
  // never shown.
  RouteState to = ResolveMergeMode(from, last, last.Options.MergeMode);
  to.Options.IsPassing = last.Options.IsPassing;
  // What lies below a popup is still to be found again.
  to.SetUpAgain = last.Options.MergeMode == WidgetMergeMode::Replace ? last.SetUpAgain : from.SetUpAgain;
  for (auto& state : std::span(states).first(states.size() - 1)) history.Push(state);
  history.Push(to);
  ResolveStates({from, to});
}

// A depth of zero or less still goes one step. Running out of history is harmless, because an
// empty one reports the empty state.
void RouteLogic::Undo(int depth) {
  auto& history = *_ctx.History;
  RouteState from = history.GetCurrentState();
  do {
    history.Undo();
    while (history.GetCurrentState().Options.IsPassing) history.Undo();
  } while (--depth > 0);
  // Whoever cleared the screen may have gone on by now, and then nothing would bring a button back.
  if (_ctx.Home && history.GetCurrentState().Widgets.empty()) history.Push(*_ctx.Home);
  ReturnFrom(from);
}

void RouteLogic::EndPassingState(const RouteState& state) {
  // Something else is on top, so the screen stays as it is and only the history changes.
  if (_ctx.History->GetCurrentState() != state) return _ctx.History->Forget(state);
  _ctx.History->Undo();
  // Unlike `Undo`, this goes home only when no state is left at all; an empty state below is
  // returned to as it is.
  if (_ctx.Home && _ctx.History->IsEmpty()) _ctx.History->Push(*_ctx.Home);
  ReturnFrom(state);
}

bool RouteLogic::UndoPassing(std::string_view behind) {
  auto& history = *_ctx.History;
  if (!history.GetCurrentState().Options.IsPassing) return false;
  int depth = 1;
  while (history.GetState(depth).Options.IsPassing) ++depth;
  bool isBehind = history.GetState(depth).Contains(behind);
  // One step already skips all passing states, so the second is for the screen behind them.
  Undo(isBehind ? 2 : 1);
  return isBehind;
}

void RouteLogic::ReturnFrom(const RouteState& state) {
  RouteState to = _ctx.History->GetCurrentState();
  // Runs before the widgets are shown, so that they appear with the setup of this state and not of
  // a later one that used the same widgets.
  if (to.SetUpAgain) LogFailures(*to.SetUpAgain);
  ResolveStates({state, to});
}

void RouteLogic::ResolveStates(Change change) {
  Work([&] { _waiting.push_back(std::move(change)); });
}

// A nested call does its work and leaves the rest to the outermost one, which holds the loop. The
// loop completes a finished task before it takes the next change, so a routing started from within
// a step gets its `Started` after that step's `Completed`.
void RouteLogic::Work(const std::function<void()>& work) {
  bool isNested = std::exchange(_isWorking, true);
  work();
  if (isNested) return;
  for (CompleteIfDone(); !_waiting.empty() && !IsDisposed(); CompleteIfDone()) {
    Change change = std::move(_waiting.front());
    _waiting.pop_front();
    Begin(change);
  }
  _isWorking = false;
}

void RouteLogic::Begin(const Change& change) {
  // Told before the overtaken routing completes, so that a listener who counts open routings
  // doesn't reach zero in between.
  _stateEvent.OnNextEach({RouteStateEvent::EventType::Started, change.To.Widgets, change.To.Options.IsPassing});
  Overtake();

  auto task = std::make_shared<RoutingTask>();
  task->TargetState = change.To;
  auto diff = RouterStateDiff::Get(change.From, change.To);
  for (bool isShow : {false, true}) {
    for (auto& id : isShow ? diff.WidgetsToShow : diff.WidgetsToHide) {
      if (auto* widget = _ctx.Widgets->Find(id)) {
        task->Moves.push_back({id, *widget, isShow});
      } else {
        // Left out of the moves, as a widget that can't answer would hold up `Completed` forever.
        Log::Error("[RouteLogic] widget {} is not registered", id);
      }
    }
  }

  _currentRouteTask = task;
  // The callbacks keep references into `Moves`, so the list must be full before the first one
  // starts and must not grow later.
  for (auto& move : task->Moves) {
    if (!IsDisposed()) Start(task, move);
  }
}

void RouteLogic::Overtake() {
  auto task = _currentRouteTask;
  if (!task) return;
  Log::Info("<color=red>[RouteLogic] changing ui state while previous routing is in progress</color>");
  for (bool isShow : {true, false}) {
    for (auto& move : task->Moves) {
      if (move.IsShow != isShow || IsDisposed()) continue;
      // A widget that obeys ends its move through its callback, and the `End` below then does
      // nothing.
      LogFailures([&] { move.Widget->CompleteCurrentState(); });
      // An answer that came later would undo what the next routing does with the widget.
      End(move);
    }
  }
  CompleteIfDone();
}

void RouteLogic::Start(const std::shared_ptr<RoutingTask>& task, Move& move) {
  // The weak pointer guards `move`, which lives inside the task. An answer after the task is gone
  // finds no owner and is dropped. `Work` is needed because an answer may come when no loop is
  // running to complete the task.
  auto onComplete = OnBehalfOf(this, [this, owner = std::weak_ptr(task), &move] {
    if (auto task = owner.lock()) Work([&] { End(move); });
  });
  try {
    if (!move.IsShow) return move.Widget->PlayHide(onComplete);
    move.Widget->Enable();
    _widgetEvent.OnNextEach({RouteWidgetEvent::EventType::Enabled, move.Id});
    move.Widget->PlayShow(onComplete);
  } catch (...) {
    Log::Exception();
    // A widget that fails counts as arrived, or the routing would never complete.
    End(move);
  }
}

void RouteLogic::End(Move& move) {
  using enum RouteWidgetEvent::EventType;
  // Marks the move first, so that a second answer, or one during the events below, has no effect.
  if (std::exchange(move.IsDone, true) || IsDisposed()) return;
  _widgetEvent.OnNextEach({move.IsShow ? ShowComplete : HideComplete, move.Id});
  if (move.IsShow) return;
  LogFailures([&] { move.Widget->Disable(); });
  _widgetEvent.OnNextEach({Disabled, move.Id});
}

void RouteLogic::CompleteIfDone() {
  if (IsDisposed() || !_currentRouteTask || !std::ranges::all_of(_currentRouteTask->Moves, &Move::IsDone)) return;
  // Cleared before the event, so one task can't complete twice. A task without moves also counts
  // as done and completes at once.
  auto task = std::exchange(_currentRouteTask, nullptr);
  _stateEvent.OnNextEach(
      {RouteStateEvent::EventType::Completed, task->TargetState.Widgets, task->TargetState.Options.IsPassing});
}

}  // namespace town
