/*
 * Moves a sheet between the closed and the open position of its view, and tells why when it
 * closes. PlayShow and PlayHide move it with a tween of their own, while SnapLogic does so once a
 * finger has let go. The late update then measures where the sheet has come to and writes that
 * into _verticalPosition, which the snap and the scroller read. So they see a new position only
 * after the late update of its frame.
 */
#include "game/ui/quor/popup/PopupEntity.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/InteractionLogic.h"
#include "game/ui/quor/popup/SnapLogic.h"
#include "game/ui/quor/popup/UiPopupScroller.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace ui::quor {

namespace {

constexpr int ClosedKey = 0, OpenKey = 1;

}  // namespace

PopupEntity::PopupEntity(Ref<UiPopupView> view)
    : _view(std::move(view)),
      _verticalPosition(AddTo(this, New<Property<float>>())),
      _closed(AddTo(this, New<Command<CloseReason>>())),
      _snapped(AddTo(this, New<Command<SnappedDirection>>())) {
  // Comes first, as SnapLogic takes PositionKeys from the view below and Hide() at the end reads
  // the closed key.
  _view->WorkOutPositions();
  if (_view->ScrollRect) _view->ScrollRect->Init(_verticalPosition);
  for (auto& button : {_view->BackgroundButton, _view->CloseButton}) {
    if (button) AddTo(this, button->Clicked().Subscribe([this] { PlayHide(CloseReason::Button); }));
  }

  _snap = AddTo(this, New<SnapLogic>({
                          .Rect = _view->ContainerRect,
                          .PositionKeys = _view->PositionKeys,
                          .VerticalPosition = _verticalPosition,
                          .SnapParams = {.Duration = _view->SnapDuration,
                                         .Threshold = _view->SnapThreshold,
                                         .SnapUpEase = _view->SnapUpEase,
                                         .SnapDownEase = _view->SnapDownEase,
                                         .SwipeDownEase = _view->SwipeDownEase},
                          .Closed = _closed,
                      }));
  // The object goes off when the snap has arrived, whereas Closed is told when the snap begins.
  if (_view->AutoEnable) AddTo(this, _snap->SnappedDown().Subscribe([this] { SetEnabled(false); }));
  AddTo(this, _snap->SnappedLeft().Subscribe([this] { _snapped->Execute(SnappedDirection::Left); }));
  AddTo(this, _snap->SnappedRight().Subscribe([this] { _snapped->Execute(SnappedDirection::Right); }));

  AddTo(this, New<InteractionLogic>({
                  .ScrollRect = _view->ScrollRect,
                  .Handle = _view->Handle,
                  .PositionConstraint = _view->PositionConstraint,
                  .Snap = _snap,
                  .HeedsSidewaysSwipes = _view->HeedsSidewaysSwipes,
                  .TakeHold = [this] { return TakeHold(); },
              }));

  // When everything that moves the sheet has done so in this frame.
  AddTo(this, EveryLateUpdate().Subscribe([this] {
    if (!_view || !IsEnabled()) return;
    // Before the measuring, so that the property gets the corrected place.
    FollowScreen();
    _verticalPosition->Set(_view->NormalizedPosition());
  }));
  // Nobody can have subscribed to Closed yet, so the MethodCall that this tells goes unheard.
  Hide();
}

void PopupEntity::OnDispose() {
  // Dropped, not interrupted: those who still wait aren't called by a popup that is ending.
  _show.Drop();
  _hide.Drop();
}

bool PopupEntity::IsEnabled() const { return _view->Owner().IsActive(); }

void PopupEntity::SetEnabled(bool enabled) {
  // Nobody hears of the finger that lets go of a sheet that isn't there.
  if (!enabled) _view->PositionConstraint->SetEnabled(false);
  _view->Owner().SetActive(enabled);
}

bool PopupEntity::Interactable() const { return _view->CanvasGroup->BlocksRaycasts; }
void PopupEntity::SetInteractable(bool interactable) { _view->CanvasGroup->BlocksRaycasts = interactable; }

void PopupEntity::Show() {
  if (_view->AutoEnable) SetEnabled(true);
  PutTo(OpenKey);
}

void PopupEntity::Hide() {
  PutTo(ClosedKey);
  if (_view->AutoEnable) SetEnabled(false);
  _closed->Execute(CloseReason::MethodCall);
}

// One on its way has an aim, and follows when it has arrived.
void PopupEntity::FollowScreen() {
  if (_show.Running || _hide.Running || _snap->IsSnapping()) return;
  // Read before the view follows the screen, as that may shift the positions against which it is
  // measured.
  float openness = _view->NormalizedPosition();
  float rise = _view->FollowScreen();
  // With a rise of 11 points an open sheet goes up by 11, one that is half open by 5.5, and a
  // closed one stays.
  if (rise != 0)
    _view->ContainerRect->SetAnchoredPosition(AxisY, _view->ContainerRect->AnchoredPosition().y + rise * openness);
}

void PopupEntity::PutTo(int key) {
  _show.Drop();
  _hide.Drop();
  _snap->StopSnap();
  // A disabled sheet skips the late update, so the screen may have changed since. The key is read
  // after this.
  _view->FollowScreen();
  _view->ContainerRect->SetAnchoredPosition(AxisY, _view->PositionKeys->Get(key).y);
}

void PopupEntity::PlayShow(Callback completed) {
  _hide.Interrupt();
  // Those who waited for the other movement may have ended the popup.
  if (IsDisposed()) return;
  // A second call during the movement only joins those who wait; the tween isn't started again.
  _show.Completed.push_back(std::move(completed));
  if (_show.Running) return;
  if (_view->AutoEnable) SetEnabled(true);
  Start(_show, OpenKey, _view->ShowDuration, _view->ShowEase);
}

void PopupEntity::PlayHide(CloseReason reason, Callback completed) {
  _show.Interrupt();
  if (IsDisposed()) return;
  _hide.Completed.push_back(std::move(completed));
  if (_hide.Running) return;
  Start(_hide, ClosedKey, _view->HideDuration, _view->HideEase);
  // Told after the start, so that a listener who calls PlayShow() finds a running movement to
  // interrupt. A repeated PlayHide() has returned above and tells nothing.
  _closed->Execute(reason);
}

void PopupEntity::Start(Movement& movement, int key, float duration, const TweenEase& ease) {
  _snap->StopSnap();
  _view->FollowScreen();
  auto& keys = *_view->PositionKeys;
  if (ease.Type == EaseType::Curve) keys.SetCurve(ease.Curve);

  float target = keys.Get(key).y;
  // The part of the whole way that is left. From 200 of 400 points it is 0.5, so a movement of 0.4
  // seconds takes 0.2, and the overshoot is halved too.
  float way = std::abs((_view->ContainerRect->AnchoredPosition().y - target) / (keys.Get(1).y - keys.Get(0).y));
  movement.Running = MoveAnchoredTo(_view->ContainerRect, AxisY, target, duration * way);
  movement.Running->SetEase(ease, _view->Overshoot * way)->OnComplete(this, [this, &movement] {
    if (&movement == &_hide && _view->AutoEnable) SetEnabled(false);
    // Emptied before the callbacks: one that starts the same movement again would otherwise find
    // it running and only wait.
    movement.Running = nullptr;
    movement.CallBack();
  });
}

void PopupEntity::CompleteAnimation(bool withCallbacks) {
  for (auto* movement : {&_show, &_hide}) {
    auto running = std::exchange(movement->Running, {});
    // With callbacks this runs what Start() gave to OnComplete, without them the waiting ones stay
    // in Completed.
    if (running) running->Complete(withCallbacks);
  }
}

bool PopupEntity::TakeHold() {
  if (_hide.Running) return false;
  _show.Interrupt();
  // Those whom Interrupt() has called may have disposed the popup, and then there is nothing to
  // hold.
  return !IsDisposed();
}

void PopupEntity::Movement::CallBack() {
  // One of them may send the sheet on its way again.
  for (auto& completed : std::exchange(Completed, {})) TryInvoke(completed);
}

void PopupEntity::Movement::Interrupt() {
  // Whoever CompleteAnimation(false) left waiting stays in the list here, while Drop() forgets
  // them too.
  if (!Running) return;
  Cancel(std::exchange(Running, {}));
  CallBack();
}

void PopupEntity::Movement::Drop() {
  Cancel(std::exchange(Running, {}));
  Completed.clear();
}

}  // namespace ui::quor
