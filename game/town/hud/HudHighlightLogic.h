#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/hud/IHudLayout.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

// Lifts the buttons that a guided step points out above a veil, for as long as they are on the screen.
class HudHighlightLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IHudLayout> Layout;
    Observable<std::string, bool> HighlightWidget;
    Observable<RouteStateEvent> OnRouteEvent;
  };

  explicit HudHighlightLogic(Ctx ctx);

  // Whether the veil is needed.
  Ref<ReadOnlyProperty<bool>> IsObscured() const { return _isObscured; }

 private:
  void SetHighlighted(const std::string& widgetId, bool isHighlighted);
  void HandleRouteEvent(const RouteStateEvent& event);

  Ctx _ctx;
  RouteState _visible;
  std::set<std::string> _highlighted;
  Ref<Property<bool>> _isObscured = AddTo(this, New<Property<bool>>(false));
};

}  // namespace town
