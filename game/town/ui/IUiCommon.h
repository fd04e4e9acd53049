#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Property.h"
#include "game/town/ui/buttons/BackButtonClickedEvent.h"
#include "game/town/ui/buttons/IButtonsWhiteList.h"
#include "game/town/ui/routing/IWidgetDisplay.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

class WaitSign;

// The town's interface as features see it: where their widgets go, and how they get onto the screen.
class IUiCommon {
 public:
  virtual ~IUiCommon() = default;

  virtual Ref<WidgetTable> Widgets() const = 0;
  virtual Ref<Transform> WidgetMountPoint() const = 0;
  // Where views wait that are not in use.
  virtual Ref<Transform> PoolParent() const = 0;
  virtual Observable<RouteStateEvent> StateEvent() const = 0;
  // Or on the way there. What only passes over the town doesn't take the player elsewhere.
  virtual Ref<ReadOnlyProperty<bool>> IsInTown() const = 0;
  virtual Observable<BackButtonClickedEvent> BackButtonClicked() const = 0;
  virtual Ref<IButtonsWhiteList> ButtonsWhiteList() const = 0;
  // For whoever keeps the player waiting.
  virtual Ref<town::WaitSign> WaitSign() const = 0;
  // For whoever has waited in vain. What the backend refuses or doesn't answer is told by the application itself.
  virtual void TellFailure(const std::string& words) = 0;

  // Does nothing when just these widgets are there already.
  virtual void Route(const RouteState& state) = 0;
  // Shows the last state; the others are the way back from it.
  virtual void Route(const std::vector<RouteState>& states) = 0;
  virtual void Undo(int depth = 1) = 0;
  // Steps back from a state that `IsPassing`. If another one has come over it meanwhile, that one stays.
  virtual void EndPassingState(const RouteState& state) = 0;
  // For who has asked for the rewards that are on the screen: steps back, also past the screen with this widget if that
  // lies right behind them. Whoever has followed a link meanwhile stays there. Tells whether it went past the widget.
  virtual bool UndoPassing(std::string_view behind) = 0;
};

}  // namespace town
