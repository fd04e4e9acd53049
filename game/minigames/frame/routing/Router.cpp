/*
 * Turns each routed or undone state into movements of widgets. The history answers with a step
 * from one state to another, and `Resolve` compares the ids of the two: what only the first has is
 * hidden, what only the second has is shown. Widgets may report back later or at once, and such a
 * report may route again, so the loops and the reports check `_history.Current()` and `_routing`
 * before they act. A step to a lower layer keeps the picture and the blur until `Land`, which does
 * its work once for each such step.
 */
#include "game/minigames/frame/routing/Router.h"

#include "engine/base/Lifetime.h"
#include "engine/scene/Transform.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::frame {

namespace {

std::function<void()> CallbackFor(const std::string& id, const WidgetCallbacks& callbacks) {
  auto found = callbacks.find(id);
  return found == callbacks.end() ? nullptr : found->second;
}

}  // namespace

Router::Router(Ctx ctx)
    : _ctx(std::move(ctx)),
      _snapshot({_ctx.WidgetsMap, _ctx.TakeSnapshot, _ctx.ReleaseSnapshot}),
      _backplate(AddTo(this, New<RouteBackplate>({_ctx.WidgetsMap, _ctx.BackplateBlurBlend, _ctx.BackplateEnabled}))) {
  AddTo(this, _ctx.Route.Subscribe([this](const RouteState& state) { Route(state); }));
  AddTo(this, _ctx.Undo.Subscribe([this] { Undo(); }));
}

void Router::Route(RouteState nextState) {
  DropUnknownWidgets(nextState);
  if (auto step = _history.Redo(nextState)) Resolve(step->From, step->To);
}

void Router::Undo() {
  auto step = _history.Undo();
  Resolve(step.From, step.To);
}

void Router::DropUnknownWidgets(RouteState& state) const {
  std::erase_if(state.WidgetsIds, [this](const std::string& id) {
    if (_ctx.WidgetsMap->Contains(id)) return false;
    Log::Error("There is no widget '{}'", id);
    return true;
  });
  for (auto& earlier : state.CustomHistory) DropUnknownWidgets(earlier);
}

void Router::Resolve(const RouteState& from, const RouteState& to) {
  // A fall whose widgets are still on their way ends here, so that its picture is gone before
  // `Freeze` may take a new one of the same layer.
  Land(from);
  ++_routing;
  WidgetIds toHide = Without(from.WidgetsIds, to.WidgetsIds), toShow = Without(to.WidgetsIds, from.WidgetsIds);
  _isFalling = to.Layer < from.Layer;
  if (to.Layer > from.Layer) _snapshot.Freeze(from, to, toHide);
  if (_isFalling) _snapshot.KeepFrozen(to, toShow);
  _backplate->Resolve(from, to);
  Sort(from, to);

  // A widget may call back at once, and that may route another state, which has the last word.
  bool isFirst = true;
  for (auto& id : toHide) {
    if (IsDisposed()) return;
    if (_history.Current().Contains(id)) continue;
    Hide(id, CallbackFor(id, to.HideCallbacks), std::exchange(isFirst, false));
  }
  // With nothing to move out, no report would ever end the fall.
  if (toHide.empty()) Land(to);
  for (auto& id : toShow) {
    if (IsDisposed()) return;
    if (_history.Current().Contains(id)) Show(id, CallbackFor(id, to.ShowCallbacks));
  }
}

void Router::Sort(const RouteState& from, const RouteState& to) const {
  if (to.SortMode == StateSortMode::DontSort) return;
  bool isAll = to.SortMode == StateSortMode::SortByOrder;
  // Each goes to the front in turn, so the last id ends up in front: with the siblings CDEFAB, the
  // state BC gives DEFABC.
  for (auto& id : isAll ? to.WidgetsIds : Without(to.WidgetsIds, from.WidgetsIds)) {
    _ctx.WidgetsMap->At(id)->ViewTransform().MoveToLastSibling();
  }
}

void Router::Hide(const std::string& id, std::function<void()> hidden, bool takesLayerAlong) {
  _ctx.WidgetsMap->At(id)->Hide(OnBehalfOf(this, [this, id, hidden, takesLayerAlong, routing = _routing] {
    _ctx.WidgetsMap->At(id)->Disable();
    TryInvoke(hidden);
    // A later routing has landed this fall already and may have begun one of its own.
    if (takesLayerAlong && routing == _routing && !IsDisposed()) Land(_history.Current());
  }));
}

void Router::Show(const std::string& id, std::function<void()> shown) {
  auto widget = _ctx.WidgetsMap->At(id);
  widget->Enable();
  widget->Show(OnBehalfOf(this, [this, id, shown] {
    TryInvoke(shown);
    if (!IsDisposed()) _backplate->OnShown(id);
  }));
}

void Router::Land(const RouteState& state) {
  if (!std::exchange(_isFalling, false)) return;
  _snapshot.Release(state);
  _backplate->Land(state);
}

}  // namespace minigames::frame
