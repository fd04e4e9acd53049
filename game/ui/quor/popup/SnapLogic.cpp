/*
 * Takes a released sheet up or down and tells when it is there. Each way down or up goes through
 * PlaySnapUp() or PlaySnapDown(), which ignore a call while a snap runs.
 */
#include "game/ui/quor/popup/SnapLogic.h"

#include "engine/canvas/CanvasTweens.h"

namespace ui::quor {

SnapLogic::SnapLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _snappedUp(AddTo(this, New<Command<>>())),
      _snappedDown(AddTo(this, New<Command<>>())),
      _snappedLeft(AddTo(this, New<Command<>>())),
      _snappedRight(AddTo(this, New<Command<>>())) {}

void SnapLogic::PlaySnapUp() {
  if (IsSnapping()) return;
  // Within 0.01 of the end there is no tween, and the arrival is told during this call.
  if (_ctx.VerticalPosition->Value() >= 1 - TweenThreshold) {
    SnapUp();
    _snappedUp->Execute();
  } else {
    PlayTo(1, _ctx.SnapParams.SnapUpEase, _snappedUp);
  }
}

void SnapLogic::PlaySnapDown(const TweenEase& ease, PopupEntity::CloseReason reason) {
  if (IsSnapping()) return;
  if (_ctx.VerticalPosition->Value() <= TweenThreshold) {
    SnapDown();
    _snappedDown->Execute();
  } else {
    PlayTo(0, ease, _snappedDown);
  }
  // Told as the way down begins, but after SnappedDown when the sheet was nearly closed already.
  _ctx.Closed->Execute(reason);
}

void SnapLogic::PlaySwipeDown() { PlaySnapDown(_ctx.SnapParams.SwipeDownEase, PopupEntity::CloseReason::Swipe); }

void SnapLogic::PlaySnapToClosest() {
  if (_ctx.VerticalPosition->Value() >= _ctx.SnapParams.Threshold) {
    PlaySnapUp();
  } else {
    PlaySnapDown(_ctx.SnapParams.SnapDownEase, PopupEntity::CloseReason::Snap);
  }
}

void SnapLogic::SnapLeft() {
  PlaySnapUp();
  // Doesn't wait for the sheet to arrive.
  _snappedLeft->Execute();
}

void SnapLogic::SnapRight() {
  PlaySnapUp();
  _snappedRight->Execute();
}

bool SnapLogic::IsSnapping() const { return _snapTween && _snapTween->IsActive(); }

void SnapLogic::PutTo(int key) { _ctx.Rect->SetAnchoredPosition(_ctx.PositionKeys->Get(key)); }

void SnapLogic::PlayTo(int key, const TweenEase& ease, const Ref<Command<>>& snapped) {
  // Goes by the openness in both directions: at 0.7, 0.2 seconds become 0.14 even on the way up.
  float duration = _ctx.SnapParams.Duration * _ctx.VerticalPosition->Value();
  _snapTween = MoveAnchoredTo(_ctx.Rect, _ctx.PositionKeys->Get(key), duration)->SetEase(ease);
  _snapTween->OnComplete(this, [snapped] { snapped->Execute(); });
}

}  // namespace ui::quor
