/*
 * Builds the town's interface in its constructor and then answers two streams: a widget added to
 * the table has all of them stacked again, and a routing event updates the input lock and the two
 * properties. Calls to route or to step back go straight to the router, and their effect returns
 * through `OnRouteEvent`. The order of construction matters: the table comes before the widgets
 * that are entered in it, and the canvases before the widgets that are mounted on them.
 */
#include "game/town/ui/UserInterfaceEntity.h"

#include "engine/base/Log.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/streams/Timers.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/town/ui/UiInputLockLogic.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/town/ui/backplate/BackplateViews.h"
#include "game/town/ui/buttons/BackButtonUiEntity.h"
#include "game/town/ui/buttons/ButtonClickCatcherUiEntity.h"
#include "game/town/ui/buttons/ButtonsWhiteListLogic.h"
#include "game/town/ui/routing/RouteLogic.h"
#include "game/town/ui/widgets/FailureNote.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town {

using BackgroundUiEntity = AnimatedWidget<BackgroundUiView>;

UserInterfaceEntity::UserInterfaceEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _isRoutingInProgress(AddTo(this, New<Property<bool>>(false))),
      _isInTown(AddTo(this, New<Property<bool>>(true))) {
  // Made before the router, so that it is there for the first lock that a routing sends.
  AddTo(this, New<UiInputLockLogic>(&CreateCanvas(_ctx.Config->InputShield)->Owner(), _ctx.SetInputLocked));
  _waitSign = AddTo(this, New<town::WaitSign>(_ctx.Config->WaitSign, _ctx.SetInputLocked));
  _failureNote = AddTo(this, content::AsTemplateContent(_ctx.Config->FailureNote))->Get();
  CreateRouter();
  CreateCanvases();
  CreateBackButton();
  _widgets->Add(UiWidgetIds::Background,
                AddTo(this, New<BackgroundUiEntity>(_ctx.Config->BackgroundUiTemplate, _cameraWidgetMountPoint)));
  CreateClickCatcher();
  AddTo(this, _ctx.HideUi.Subscribe([this] { Route(RouteState::Empty()); }));
  AddTo(this, New<DebugPanelWrapper>())->AddOption("UI Undo", [this] { Undo(); }, "UI");
}

// Most widgets refer back to the table or to this.
void UserInterfaceEntity::OnDispose() { _widgets->Clear(); }

void UserInterfaceEntity::CreateRouter() {
  _widgets = AddTo(this, New<WidgetTable>());
  _history = New<RouteHistory>();
  _router = AddTo(
      this, New<RouteLogic>({.Widgets = _widgets, .History = _history, .Home = RouteState{UiWidgetIds::HudWidgets()}}));
  // Subscribed before the constructor adds widgets of its own, so that these are checked and
  // sorted too.
  AddTo(this, _widgets->Added().Subscribe([this](const std::string& id, const Ref<IWidgetDisplay>&) {
    if (!UiWidgetIds::HasPlace(id)) Log::Warning("Widget '{}' lies below all others: UiWidgetIds.cpp lacks it", id);
    SortWidgets();
  }));
  AddTo(this, StateEvent().Subscribe([this](const RouteStateEvent& event) { OnRouteEvent(event); }));
}

Ref<Canvas> UserInterfaceEntity::CreateCanvas(const Ref<Canvas>& original) {
  return AddTo(this, content::AsTemplateContent(original))->Get();
}

void UserInterfaceEntity::CreateCanvases() {
  _widgetMountPoint = &CreateCanvas(_ctx.Config->Canvas)->GetTransform();

  auto cameraCanvas = CreateCanvas(_ctx.Config->CameraCanvas);
  cameraCanvas->SetCamera(_ctx.Camera);
  cameraCanvas->SetMode(Canvas::Mode::Camera);
  _cameraWidgetMountPoint = &cameraCanvas->GetTransform();
  auto follow = [this, cameraCanvas] {
    // Skipped if the canvas or the camera is missing. With a near plane at 200 and the default
    // offset of 1, the canvas stands at 201.
    if (cameraCanvas && _ctx.Camera)
      cameraCanvas->SetPlaneDistance(_ctx.Camera->NearClip + _ctx.Config->CameraCanvasOffset);
  };
  follow();
  // After whatever zooms in this frame, or the near plane would cut the canvas off.
  AddTo(this, EveryLateUpdate().Subscribe(follow));

  // A second copy of the main canvas, switched off as a whole; its transform is what
  // `PoolParent()` hands out.
  auto& pool = CreateCanvas(_ctx.Config->Canvas)->Owner();
  pool.SetActive(false);
  pool.SetName("UiPoolCanvas");
  _poolParent = &pool.GetTransform();
}

void UserInterfaceEntity::CreateBackButton() {
  _backButtonClicked = AddTo(this, New<Command<BackButtonClickedEvent>>());
  // The lambdas read the history when they are called, so the icon and the click event go by the
  // state of that moment.
  auto button = New<BackButtonUiEntity>({
      .ViewTemplate = _ctx.Config->BackButtonUiTemplate,
      .WidgetMountPoint = _widgetMountPoint,
      .UiUndo = [this] { Undo(); },
      .BackButtonClicked = _backButtonClicked,
      .GetCurrentState = [this] { return _history->GetCurrentState(); },
      .GetPrevState = [this](int depth) { return _history->GetState(depth); },
      .StateChanged = StateEvent(),
  });
  _widgets->Add(UiWidgetIds::BackButton, AddTo(this, button));
}

void UserInterfaceEntity::CreateClickCatcher() {
  // The catcher and the white list work together through this one command, so both must get the
  // same one.
  auto click = AddTo(this, New<Command<Vec2>>());
  _buttonsWhiteList = AddTo(this, New<ButtonsWhiteListLogic>({.OnClick = click}));
  auto catcher =
      AddTo(this, New<ButtonClickCatcherUiEntity>({.OnClick = click, .WidgetMountPoint = _widgetMountPoint}));
  _widgets->Add(UiWidgetIds::ClickCatcher, catcher);
  // Off until `EnableClickCatcher` sends true.
  catcher->Disable();
  AddTo(this,
        _ctx.EnableClickCatcher.Subscribe([catcher](bool isOn) { isOn ? catcher->Enable() : catcher->Disable(); }));
}

Observable<RouteStateEvent> UserInterfaceEntity::StateEvent() const { return _router->StateEvent(); }
void UserInterfaceEntity::Route(const RouteState& state) { _router->Route(state); }
void UserInterfaceEntity::Route(const std::vector<RouteState>& states) { _router->Route(states); }
void UserInterfaceEntity::Undo(int depth) { _router->Undo(depth); }
void UserInterfaceEntity::EndPassingState(const RouteState& state) { _router->EndPassingState(state); }
bool UserInterfaceEntity::UndoPassing(std::string_view behind) { return _router->UndoPassing(behind); }
void UserInterfaceEntity::OverrideHistory(const std::vector<RouteState>& states) { _history->Override(states); }

void UserInterfaceEntity::TellFailure(const std::string& words) { _failureNote->Tell(words); }

void UserInterfaceEntity::OnRouteEvent(const RouteStateEvent& event) {
  // Counted rather than flagged, as a routing can start before the last one has ended: the count
  // then goes 1, 2, 1, 0, and the property turns false only at 0.
  _openRoutings += event.IsStarted() ? 1 : -1;
  // Guarded, so that a listener that fails can't keep the lock below from being sent and leave
  // locks and unlocks unpaired.
  LogFailures([this] { _isRoutingInProgress->Set(_openRoutings > 0); });
  _ctx.SetInputLocked->Execute(event.IsStarted());
  // By where they go, as a routing that was overtaken completes after the next has started.
  if (!event.IsStarted() || event.IsPassing) return;
  // Set as the routing starts, so the player counts as in town before the HUD has finished
  // showing.
  LogFailures([&] { _isInTown->Set(event.Contains(UiWidgetIds::HudMain)); });
  // Called at each start that leads elsewhere, also from one screen to another.
  if (!_isInTown->Value()) _waitSign->LeaveTown();
}

void UserInterfaceEntity::SortWidgets() {
  // Moving each listed widget to the end in turn leaves them in the list's order and pushes the
  // unlisted ones to the bottom: Mining, Stranger, UserProfile becomes Stranger, UserProfile,
  // Mining. This orders only widgets under the same parent.
  for (auto id : UiWidgetIds::SortOrder()) {
    auto* widget = _widgets->Find(id);
    // Not yet added; it gets its place when its own arrival sorts them all again.
    if (!widget) continue;
    if (auto view = (*widget)->ViewObject()) {
      view->GetTransform().MoveToLastSibling();
    } else {
      Log::Warning("Widget has no view");
    }
  }
}

}  // namespace town
