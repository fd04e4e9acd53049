#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/routing/IWidgetDisplay.h"
#include "game/town/ui/routing/RouteHistory.h"

namespace town {

// What differs between two states; each widget once, in the order of its state.
struct RouterStateDiff {
  WidgetIds WidgetsToHide;
  WidgetIds WidgetsToShow;

  static RouterStateDiff Get(const RouteState& prevState, const RouteState& nextState);
};

// Takes the screen from one state to the next: all that leaves and all that comes moves at the same time.
//
// Every `Started` gets its `Completed`, whatever a widget does, for input is locked in between. A routing that is
// overtaken is brought to its end at once. Widgets and listeners may route in turn; that begins when the router is
// through with the step at hand.
class RouteLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyDictionary<std::string, Ref<IWidgetDisplay>>> Widgets;
    Ref<RouteHistory> History;
    // Where a step back leads in place of an empty screen, which has no button to leave it by.
    std::optional<RouteState> Home;
  };

  explicit RouteLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Observable<RouteStateEvent> StateEvent() const { return _stateEvent; }
  Observable<RouteWidgetEvent> WidgetEvent() const { return _widgetEvent; }

  void Route(const RouteState& nextState) { Route(std::vector{nextState}); }
  // Shows the last state; the others are the way back from it.
  void Route(const std::vector<RouteState>& states);
  // Goes at least one step back, past the states in between. Passing ones on the way don't count as steps.
  void Undo(int depth = 1);
  // Steps back from it, also to another passing one. If something has come over it, it only leaves the way back.
  void EndPassingState(const RouteState& state);
  // Steps back from the passing state on the screen, and from the one behind it as well if that has this widget. Tells
  // whether it had. Does nothing when something else has come over the passing state.
  bool UndoPassing(std::string_view behind);

  static RouteState ResolveMergeMode(const RouteState& prevState, const RouteState& nextState,
                                     WidgetMergeMode mergeMode);

 private:
  struct Change {
    RouteState From, To;
  };

  // One widget on its way in or out.
  struct Move {
    std::string Id;
    Ref<IWidgetDisplay> Widget;
    bool IsShow = false;
    bool IsDone = false;
  };

  struct RoutingTask {
    RouteState TargetState;
    std::vector<Move> Moves;
  };

  void OnDispose() override { _currentRouteTask.reset(); }

  // To what is on top of the history now.
  void ReturnFrom(const RouteState& state);
  void ResolveStates(Change change);
  // Does some work, and then whatever has come up meanwhile.
  void Work(const std::function<void()>& work);
  void Begin(const Change& change);
  void Overtake();
  void Start(const std::shared_ptr<RoutingTask>& task, Move& move);
  void End(Move& move);
  void CompleteIfDone();

  Ctx _ctx;
  Subject<RouteStateEvent> _stateEvent{this};
  Subject<RouteWidgetEvent> _widgetEvent{this};
  std::shared_ptr<RoutingTask> _currentRouteTask;
  std::deque<Change> _waiting;
  bool _isWorking = false;
};

}  // namespace town
