#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/ui/IUiCommon.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace town {

class FailureNote;
class RouteHistory;
class RouteLogic;
struct UserInterfaceConfig;

// The root of the town's screens: the canvases, the table of widgets and their router, and the widgets that all screens
// share. It keeps the widgets stacked in their order, and input locked while a routing is under way.
class UserInterfaceEntity final : public BaseDisposable, public IUiCommon {
 public:
  struct Ctx {
    Ref<UserInterfaceConfig> Config;
    // Takes everything off the screen.
    Observable<> HideUi;
    Ref<Command<bool>> SetInputLocked;
    Ref<engine::Camera> Camera;
    Observable<bool> EnableClickCatcher;
  };

  explicit UserInterfaceEntity(Ctx ctx);

  Ref<WidgetTable> Widgets() const override { return _widgets; }
  Ref<Transform> WidgetMountPoint() const override { return _widgetMountPoint; }
  Ref<Transform> CameraWidgetMountPoint() const { return _cameraWidgetMountPoint; }
  Ref<Transform> PoolParent() const override { return _poolParent; }
  Observable<RouteStateEvent> StateEvent() const override;
  Ref<ReadOnlyProperty<bool>> IsInTown() const override { return _isInTown; }
  Observable<BackButtonClickedEvent> BackButtonClicked() const override { return _backButtonClicked; }
  Ref<IButtonsWhiteList> ButtonsWhiteList() const override { return _buttonsWhiteList; }
  Ref<town::WaitSign> WaitSign() const override { return _waitSign; }
  void TellFailure(const std::string& words) override;
  Ref<ReadOnlyProperty<bool>> IsRoutingInProgress() const { return _isRoutingInProgress; }

  void Route(const RouteState& state) override;
  void Route(const std::vector<RouteState>& states) override;
  void Undo(int depth = 1) override;
  void EndPassingState(const RouteState& state) override;
  bool UndoPassing(std::string_view behind) override;
  // Gives the state on the screen another way back, of which the first state ends deepest.
  void OverrideHistory(const std::vector<RouteState>& states);

 private:
  void OnDispose() override;

  void CreateRouter();
  void CreateCanvases();
  void CreateBackButton();
  void CreateClickCatcher();
  Ref<Canvas> CreateCanvas(const Ref<Canvas>& original);

  void OnRouteEvent(const RouteStateEvent& event);
  void SortWidgets();

  Ctx _ctx;
  Ref<Property<bool>> _isRoutingInProgress, _isInTown;
  Ref<WidgetTable> _widgets;
  Ref<RouteHistory> _history;
  Ref<RouteLogic> _router;
  // Two while one overtakes the other.
  int _openRoutings = 0;
  Ref<Transform> _widgetMountPoint, _cameraWidgetMountPoint, _poolParent;
  Ref<Command<BackButtonClickedEvent>> _backButtonClicked;
  Ref<IButtonsWhiteList> _buttonsWhiteList;
  Ref<town::WaitSign> _waitSign;
  Ref<FailureNote> _failureNote;
};

}  // namespace town
