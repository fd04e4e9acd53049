/*
 * Keeps the pointed-out widgets in step with the route. Requests arrive on one stream, and a
 * started route event replaces the list of visible widgets. Both paths end in SetHighlighted,
 * which updates the set, the veil flag and the layout together.
 */
#include "game/town/hud/HudHighlightLogic.h"

namespace town {

HudHighlightLogic::HudHighlightLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.HighlightWidget.Subscribe([this](const std::string& widgetId, bool isHighlighted) {
    // A request for a widget that isn't visible is dropped, not kept for later.
    if (_visible.Contains(widgetId)) SetHighlighted(widgetId, isHighlighted);
  }));
  AddTo(this, _ctx.OnRouteEvent.Subscribe([this](const RouteStateEvent& event) { HandleRouteEvent(event); }));
}

void HudHighlightLogic::SetHighlighted(const std::string& widgetId, bool isHighlighted) {
  if (isHighlighted) {
    _highlighted.insert(widgetId);
  } else {
    _highlighted.erase(widgetId);
  }
  _isObscured->Set(!_highlighted.empty());
  _ctx.Layout->SetHighlighted(widgetId, isHighlighted);
}

void HudHighlightLogic::HandleRouteEvent(const RouteStateEvent& event) {
  if (!event.IsStarted()) return;
  _visible.Widgets = event.Widgets;
  // Walks a copy, because SetHighlighted erases from the set itself.
  for (auto& widgetId : std::set(_highlighted)) {
    if (!_visible.Contains(widgetId)) SetHighlighted(widgetId, false);
  }
}

}  // namespace town
